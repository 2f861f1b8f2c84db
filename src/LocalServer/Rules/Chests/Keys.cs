/*
 * Takes the limit and the period of the inherited refill from the game's parameters.
 */
namespace Keepfall.LocalServer;

/// <summary>The keys that open chests.</summary>
[SavedAs("keys")]
public sealed class Keys : Refill
{
    protected override int Most => Tables.Parameters.Int("max_key_num");

    protected override int Period => Tables.Parameters.Int("key_time");
}
