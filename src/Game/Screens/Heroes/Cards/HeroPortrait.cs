/*
 * Builds the sprite name of a portrait from the skin id, so 110014 looks for "110014_skin", and
 * lets a missing sprite pass as null.
 */
namespace Keepfall.Game;

static class HeroPortrait
{
    public static Sprite? Of(int skinId) => ZResTool.GetSprite(AtlasType.herolist, $"{skinId}_skin", canNull: true);
}
