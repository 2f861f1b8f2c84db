/*
 * Named gathers pairs of a controller and a name, from setters directly and from other objects
 * through their callbacks. Check looks up each name in its controller, and for a status also has
 * LeadsTo follow the setters to see whether they come back to it.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Effects and statuses that setters and callbacks name must exist, and no status may set itself again through others.</summary>
public sealed class EffectAndStatusNames : ITemplateCheck
{
    public IEnumerable<string> Check(object built, SceneObject owner)
    {
        foreach (var (controller, name) in Named(built))
        {
            // A target that is null or another kind of component leaves what empty, and its name
            // isn't checked.
            var (what, known) = controller switch
            {
                VStatusController c => ("status", c.statuses.Select(s => s.name)),
                VEffectController c => ("effect", c.effects.Select(e => e.name)),
                _ => ("", []),
            };
            if (what != "" && !known.Contains(name)) yield return $"{controller!.Name} has no {what} {name}, only {string.Join(", ", known)}";
        }
        if (built is VStatus status && LeadsTo(status, status, [])) yield return $"status {status.name} sets itself again";
    }

    static IEnumerable<(Component? Controller, string Name)> Named(object built) => built switch
    {
        VControlSetStatus setter => [(setter.target, setter.status)],
        VControlEffectPlay setter => [(setter.target, setter.val)],
        _ => from callback in Member.Of(built.GetType()).Select(member => member.Get(built)).OfType<ICallback>()
             from call in callback.Calls
             where call.Constant is string
             select (call.Target as Component, (string)call.Constant!),
    };

    /// <summary>
    /// The target is compared before seen is asked, so A to B to A is found. A loop that leaves out
    /// the start, such as A to B to C to B, ends at seen and gives false for A; it is reported when
    /// B and C are checked.
    /// </summary>
    static bool LeadsTo(VStatus from, VStatus to, HashSet<VStatus> seen) =>
        from.controls.OfType<VControlSetStatus>()
            .Select(setter => setter.target?.statuses.Find(s => s.name == setter.status))
            .Any(next => next is not null && (next == to || seen.Add(next) && LeadsTo(next, to, seen)));
}
