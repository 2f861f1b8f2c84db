using System.Numerics;

namespace Keepfall.Game;

/// <summary>A beam whose rules another script supplies through callbacks. A servant that fires several at once has one for each.</summary>
public sealed class NFActionMount_Laster_Middleware : NFActionMount_BaseLaser
{
    /// <summary>The results that <see cref="OnCheckCollider"/> sets for a hit. Valid during the call only.</summary>
    public sealed class RefData
    {
        public Vector3 startPos;
        public bool returnStatus, upOrDown, hasHitEffect;

        /// <summary>Bounces the beam off a prism. Always true, as the hit check's answer.</summary>
        public bool Reflect(NFUnit prism, Vector2 point) =>
            NFActionMount_BaseLaser.Reflect(prism, point, ref startPos, ref returnStatus, ref upOrDown, PrismMargin);
    }

    readonly RefData data = new();

    public event Action? OnInitCurrentShot;

    /// <summary>True stops the beam at the unit.</summary>
    public event Func<(int Index, NFUnit Unit, Vector2 Point), RefData, bool>? OnCheckCollider;

    public event Func<string, Vector3, FightEffect?>? OnCreateLineEffect;

    /// <summary>From <see cref="ShotLaster"/> to <see cref="StopShot"/>; a shot that runs out doesn't clear it.</summary>
    [RunTime] public bool Active { get; private set; }

    /// <inheritdoc cref="NFActionMount_BaseLaser.ShotTask" path="/param"/>
    public void ShotLaster(
        string shotString, string hitString, NFServant nFServant, float speed, float shotTime, string currentShotTimeKey,
        Action? TaskOverCallBack = null, (int Count, float Width) checkData = default,
        Func<Vector2>? GetNewForward = null, Func<Vector3>? GetStartPos = null)
    {
        Active = true;
        Run(ref shotTask, ShotTask(
            shotString, hitString, nFServant, speed, shotTime, currentShotTimeKey, TaskOverCallBack, checkData, GetNewForward, GetStartPos));
    }

    public void StopShot()
    {
        shotTask?.Stop();
        ClearEffect();
        Active = false;
    }

    protected override void End() => StopShot();

    protected override void InitCurrentShot() => OnInitCurrentShot?.Invoke();

    protected override bool CheckCollider(
        int index, NFUnit met, Vector2 point, ref Vector3 startPos, ref bool returnStatus, ref bool upOrDown, out bool hasHitEffect)
    {
        data.startPos = startPos;
        data.returnStatus = returnStatus;
        data.upOrDown = upOrDown;
        data.hasHitEffect = false;
        var blocked = OnCheckCollider?.Invoke((index, met, point), data) ?? false;
        startPos = data.startPos;
        returnStatus = data.returnStatus;
        upOrDown = data.upOrDown;
        hasHitEffect = data.hasHitEffect;
        return blocked;
    }

    protected override FightEffect? CreateLineEffect(string effectName, Vector3 startPos)
    {
        if (OnCreateLineEffect is not null) return OnCreateLineEffect(effectName, startPos);
        var effect = base.CreateLineEffect(effectName, startPos);
        effect?.Transform.LocalScale = Vector3.One;
        return effect;
    }
}
