/*
 * Configures the inherited hook through constructors alone: the base class's runs first and
 * chooses showing or hiding, then the concrete class's names the parameters to change. In and Out
 * classes pair up through those names, so a bool raised by one is lowered by its partner.
 * RoleAnimLayer uses several of the same strings, which must stay identical there.
 */
namespace Keepfall.Game;

// Ready-made settings of Animator_Action_InOut for a role whose deaths, hits, jumps and skills each have a layer of their own.

/// <summary>Shows its layer when the state is entered.</summary>
public abstract class LayerInHook : Animator_Action_InOut
{
    protected LayerInHook() => InOrOut = true;
}

/// <summary>Hides its layer when the state is left.</summary>
public abstract class LayerOutHook : Animator_Action_InOut
{
    protected LayerOutHook() => setLayerValue = 0;
}

public sealed class Animator_Halvorn_Die_In : LayerInHook
{
    public Animator_Halvorn_Die_In() => resetTriggers = ["Init"];
}

public sealed class Animator_Halvorn_Die_Out : LayerOutHook;

public sealed class Animator_Halvorn_FallDown_In : LayerInHook;

public sealed class Animator_Halvorn_FallDown_Out : LayerOutHook;

public sealed class Animator_Halvorn_GetHit_In : LayerInHook
{
    public Animator_Halvorn_GetHit_In() => setBoolTrues = ["GetHitting"];
}

public sealed class Animator_Halvorn_GetHit_Out : LayerOutHook
{
    public Animator_Halvorn_GetHit_Out()
    {
        resetTriggers = ["GetHit"];
        setBoolFalses = ["GetHitting"];
        // RoleAnimLayer.SetHurt writes 1 or 2 to this parameter before firing GetHit.
        setIntValues = [new() { name = "GetHitType" }];
    }
}

public sealed class Animator_Halvorn_JumpType_In : LayerInHook
{
    /// <summary>
    /// While Falling is set, RoleAnimLayer's clock step doesn't raise Jump and Fall again for an
    /// airborne role.
    /// </summary>
    public Animator_Halvorn_JumpType_In() => setBoolTrues = ["Falling"];
}

public sealed class Animator_Halvorn_JumpType_Out : LayerOutHook
{
    /// <summary>
    /// On landing, RoleAnimLayer lowers only Fall, so Jump and Falling depend on this reset.
    /// </summary>
    public Animator_Halvorn_JumpType_Out() => setBoolFalses = ["Jump", "Fall", "Falling"];
}

public sealed class Animator_Halvorn_Skill_In : LayerInHook
{
    public Animator_Halvorn_Skill_In() => setBoolTrues = ["SkillAtking"];
}

public sealed class Animator_Halvorn_Skill_Out : LayerOutHook
{
    public Animator_Halvorn_Skill_Out()
    {
        resetTriggers = ["Skill1", "Skill2", "Skill3"];
        setBoolFalses = ["SkillAtking"];
    }
}

public sealed class Animator_Halvorn_Vertigo_In : LayerInHook;

public sealed class Animator_Halvorn_Vertigo_Out : LayerOutHook;
