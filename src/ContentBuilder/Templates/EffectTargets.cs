using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Steps of effects must have the one of their targets that they use, and the methods they call.</summary>
public sealed class EffectTargets : ITemplateCheck
{
    public IEnumerable<string> Check(object built, SceneObject owner)
    {
        if (built is IEitherTarget { Used: null }) return [$"{built.GetType().Name} has no target of the kind that it says it uses"];
        if (built is not VEffectCall { go: not null } step) return [];
        try
        {
            step.CheckInit();
            return [];
        }
        catch (Exception e)
        {
            return [e.Message];
        }
    }
}
