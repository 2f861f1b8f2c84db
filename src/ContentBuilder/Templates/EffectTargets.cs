using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The target that an effect's step uses must be set, and the method that it calls and the sound that it plays must exist.</summary>
public sealed class EffectTargets : ITemplateCheck
{
    public IEnumerable<string> Check(object built, SceneObject owner) => built switch
    {
        IEitherTarget { Used: null } => [$"{built.GetType().Name} has no target of the kind that it says it uses"],
        VEffectPlaySound step when ZSoundTool.GetSound(step.target, step.targetType, debug: false) is null => [$"there is no sound {step.target}"],
        VEffectCall { go: not null } step => Try(step.CheckInit),
        _ => [],
    };

    static IEnumerable<string> Try(Action look)
    {
        try
        {
            look();
            return [];
        }
        catch (Exception e)
        {
            return [e.Message];
        }
    }
}
