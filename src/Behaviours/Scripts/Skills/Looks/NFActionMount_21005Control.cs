using System.Numerics;

namespace Keepfall.Game;

/// <summary>The jester's ring turns once before each throw. The crown shows until the tree says that the throw won't be critical.</summary>
public sealed class NFActionMount_21005Control : UnitScript
{
    const float SpinDelay = .5f, SpinSeconds = 4;

    public Transform roundEffect = null!;

    /// <summary>The ring's particles, and the crown.</summary>
    public Particles round = null!, baoji = null!;

    protected override void Begin()
    {
        round.Stop();
        baoji.Object.Active = false;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "不暴击") baoji.Object.Active = false;
        if (name != "准备攻击" || !Life.Alive) return;
        baoji.Object.Active = true;
        roundEffect.StopTweens();
        roundEffect.Rotation = Quaternion.Identity;
        roundEffect.TweenTurn(new(0, 0, -360), SpinSeconds).After(SpinDelay);
        round.Clear();
        round.Play();
    }
}
