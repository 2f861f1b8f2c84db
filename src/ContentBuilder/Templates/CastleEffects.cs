using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The effects and sounds that a map gives its castle's parts exist.</summary>
public sealed class CastleEffects : ITemplateCheck
{
    public IEnumerable<string> Check(object built, SceneObject owner) => built is not LoadMap map ? [] :
    [
        .. FightAssetNames.Missing($"{map.hitEffect},{map.destroyEffect}", isEffect: true),
        .. FightAssetNames.Missing($"{map.hitSound},{map.destroySound}", isEffect: false),
    ];
}
