using System.Numerics;

namespace Keepfall.Game;

/// <summary>A box that falls from the raid's beast, lies there, and flies to the counter at last. It is only shown: what it holds, the server pays.</summary>
public sealed class BoxInBossBattle : Component
{
    public enum BoxType { LOW, MIDDLE, HIGH }

    /// <summary>How much faster it flies than it falls, and how slow its last unit is.</summary>
    const float FlyRate = 2.5f, LandingRate = .2f;

    /// <summary>World units from its goal at which it has arrived.</summary>
    const float Landed = .1f, Arrived = .5f;

    /// <summary>How far beside its spot it may land.</summary>
    const float Spread = 1;

    /// <summary>World units a second.</summary>
    public float speed = 9;

    /// <summary>By type.</summary>
    public Sprite[] sprites = [];

    public SpriteVisual picture = null!;

    Vector3 goal, direction;
    bool isFallOver, isStartFly;

    public void MyStart(Vector3 spot, BoxType type)
    {
        picture.Sprite = sprites[(int)type];
        Aim(spot + new Vector3(Rng.Range(-Spread, Spread), 0, 0));
    }

    /// <summary>Begins the flight to the counter, wherever it is.</summary>
    public void Fly()
    {
        if (GameWidget.instance is not { } screen)
        {
            Object.Destroy();
            return;
        }
        isFallOver = isStartFly = true;
        speed *= FlyRate;
        Aim(NFController.ScreenPointToFightPoint(ZUITool.instance!.uiCamera.WorldToScreen(screen.bossBoxBg.Transform.Position)));
    }

    protected override void OnFrame()
    {
        if (isFallOver && !isStartFly) return;
        var way = goal - Transform.Position;
        var length = way.Length();
        if (way.X * direction.X < 0 || length <= (isStartFly ? Arrived : Landed)) Arrive();
        else Transform.Position += direction * speed * Time.Delta * (isStartFly || length > 1 ? 1 : LandingRate);
    }

    void Aim(Vector3 point)
    {
        goal = point;
        direction = (goal - Transform.Position).Unit();
    }

    void Arrive()
    {
        isFallOver = true;
        Transform.Position = Transform.Position with { Y = goal.Y };
        if (!isStartFly) return;
        GameWidget.instance?.CountBossBox();
        Object.Destroy();
    }
}
