namespace Keepfall.Game;

/// <summary>An attack, a skill or a call of a monster, with the animation during which it happens.</summary>
public abstract class PlayAnimBaseInfo
{
    public AnimType animType = AnimType.Attack;
    public AnimAttackOrderType animAttackOrderType = AnimAttackOrderType.Normal;

    /// <summary>Whose conditions start and stop it.</summary>
    public ConditionClassType conditionClassType;

    /// <summary>The place of its conditions among those of that class, or its own among the monster's calls.</summary>
    public int index;

    /// <summary>The monster stands still meanwhile.</summary>
    public bool stopMoveAttack;

    /// <summary>It has been handed to the animation system and isn't over.</summary>
    public bool waitAnim;

    /// <summary>Its animation has begun.</summary>
    public bool isPlayAnim;

    /// <summary>Empty plays none.</summary>
    public string animName = "";

    /// <summary>Names the sounds and effects that go with it.</summary>
    public string actionName = "";

    /// <summary>Gets ready as soon as the animation has been asked for.</summary>
    public virtual void Begin() { }

    public virtual void SetEnd() => waitAnim = isPlayAnim = false;
}
