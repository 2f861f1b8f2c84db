using System.Numerics;

namespace Keepfall.Game;

/// <summary>Casts the legend skill whenever it is ready.</summary>
public sealed class UseLegendSkillAlways : SpecialBehaviour
{
    protected override void Begin() => Every(10, () =>
    {
        if (aiData.Legend is { id: not SkillTypeCollection.EmptySlot } legend && CanRelease(legend)) Cast(legend, GetTarget(legend));
    }, static () => FightIsOn);

    /// <summary>A placed skill goes somewhere between the two heroes.</summary>
    Vector2 GetTarget(NFSkillInfo skill)
    {
        if (!SkillTypeCollection.IsPlaced(skill.id)) return GetUseSkillPos();
        var share = AITarget.HasPig() ? Rng.Range(.6f, .9f) : Rng.Unit;
        return ClampX(skill, Vector2.Lerp(aiRole.AttPos.Position.XY(), playerRole?.AttPos.Position.XY() ?? default, share));
    }
}
