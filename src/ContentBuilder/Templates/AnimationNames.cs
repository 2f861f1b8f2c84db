/*
 * Picks the check by the type of the component or record and compares the names in it with what
 * its animator, player or target offers. One Missing looks for a name in a list, the other asks
 * Prop for a property that can be animated.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The states, parameters, clips and animated properties that components name must exist.</summary>
public sealed class AnimationNames : ITemplateCheck
{
    /// <summary>
    /// A StateChange without a StateAnimator above it matches no case and passes, as does a
    /// ClipTrack without a target.
    /// </summary>
    public IEnumerable<string> Check(object built, SceneObject owner) => built switch
    {
        StateChange change when owner.FindAbove<StateAnimator>() is { } animator =>
        [
            .. Missing("state", change.To, animator.Object.FindAllBelow<AnimatorState>(inactiveToo: true).Select(s => s.Name)),
            .. change.Parameters.SelectMany(name => Missing("parameter", name, animator.Parameters.Select(p => p.Name))),
        ],
        ClipPlayer player => Missing("clip", player.PlayOnEnable, player.Clips.Select(c => c.Name)),
        VEffectAnimator { playAnimator: { } player } step => Missing("clip", step.method, player.Clips.Select(c => c.Name)),
        ClipTrack { Target: { } target } track => Missing(target, track.Property),
        AutoTween tween => Missing(tween.Target ?? owner.Transform, tween.Property),
        _ => [],
    };

    static IEnumerable<string> Missing(Component target, string property) =>
        Prop.TryFind(property, Prop.OwnerOf(property, target)) is null ? [$"a {target.GetType().Name} has no number {property} to animate"] : [];

    /// <summary>
    /// An empty name means that nothing is named, so it passes.
    /// </summary>
    static IEnumerable<string> Missing(string what, string name, IEnumerable<string> known) =>
        name == "" || known.Contains(name) ? [] : [$"there is no {what} {name}, only {string.Join(", ", known)}"];
}
