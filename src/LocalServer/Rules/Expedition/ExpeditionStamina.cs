/*
 * Supplies the refill's cap and period, read from the parameters at each access.
 */
namespace Keepfall.LocalServer;

[SavedAs("expedition-stamina")]
public sealed class ExpeditionStamina : Refill
{
    /// <summary>
    /// Walks, chests and monsters cost this item.
    /// </summary>
    public const int Item = 1000510;

    protected override int Most => Tables.Parameters.Int("bigMap_tili_max");

    protected override int Period => Tables.Parameters.Int("bigMap_tili_huifu");
}
