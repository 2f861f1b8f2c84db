using System.Numerics;

namespace Keepfall.Game;

/// <summary>A castle part that fires a beam at the notice "Shot" and answers "ShotOver". Prisms reflect the beam.</summary>
[Needs("attack", "发射速度", "发射时长")]
public abstract class RayTurret : NFActionMount_BaseLaser
{
    protected const string ShotTime = "当前发射时长";

    float lastAtkTime;

    protected NFServant nFServant => (NFServant)unit;

    /// <summary>This step of the beam deals damage.</summary>
    protected bool canAtk { get; private set; }

    protected virtual (int Count, float Width) Rays => (Need<int>("检测分段"), Need<float>("射线宽度"));

    /// <summary>The y scale of the line effect.</summary>
    protected virtual float Thickness => 1;

    protected virtual float Damage => Need<float>("attack");

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Shot" || !Life.Alive) return;
        unit.CreateOrSetP<NFCL_CustomFloat, float>(ShotTime, 0);
        shotTask?.Stop();
        OnShot(tree);
    }

    protected virtual void OnShot(NFActionTree tree) => Fire(ShotOver);

    protected void Fire(Action over, Func<Vector2>? aim = null)
    {
        lastAtkTime = 0;
        var (line, hit) = (EffectNamed("Shot") ?? "", EffectNamed("Hit") ?? "");
        Run(ref shotTask, ShotTask(line, hit, nFServant, Need<float>("发射速度"), Need<float>("发射时长"), ShotTime, over, Rays, aim));
    }

    protected void ShotOver() => unit.NoticeToTreeEvent("ShotOver", null);

    /// <summary>Reports a shot that isn't fired as over. The tree only listens for that two steps after it has asked for the shot.</summary>
    protected void SkipShot() => After(2 * QelFixedUpdateManager.deltaTime, ShotOver);

    protected override void InitCurrentShot()
    {
        canAtk = QelFixedUpdateManager.time - lastAtkTime > Need<float>("攻击间隔");
        if (canAtk) lastAtkTime = QelFixedUpdateManager.time;
    }

    protected sealed override bool CheckCollider(
        int index, NFUnit met, Vector2 point, ref Vector3 startPos, ref bool returnStatus, ref bool upOrDown, out bool hasHitEffect)
    {
        hasHitEffect = Touch(met);
        return met.tags?.HasTag("棱镜") == true ? Reflect(met, point, ref startPos, ref returnStatus, ref upOrDown, PrismMargin) : StopsAt(index, met);
    }

    /// <summary>Applies the beam to a unit. Returning true shows a hit effect there.</summary>
    protected virtual bool Touch(NFUnit met)
    {
        if (met is not NFHarmableUnit target) return false;
        if (canAtk) TryHarm(target);
        return true;
    }

    /// <summary>The beam goes on when what it hits fails.</summary>
    void TryHarm(NFHarmableUnit target)
    {
        try
        {
            HarmTarget(target);
        }
        catch (Exception e)
        {
            Log.Error($"\r\n↓↓↓↓↓↓↓↓\r\n{e}\r\n↑↑↑↑↑↑↑↑\r\n");
        }
    }

    protected virtual void HarmTarget(NFHarmableUnit target) =>
        target.Harm(NFHarmEvent.Create(unit.quality, unit.lv, unit.tags?.Clone(), Damage, unit, target));

    protected abstract bool StopsAt(int segment, NFUnit met);

    protected override FightEffect? CreateLineEffect(string effectName, Vector3 startPos)
    {
        var line = base.CreateLineEffect(effectName, startPos);
        line?.Transform.LocalScale = new(1, Thickness, 1);
        return line;
    }
}
