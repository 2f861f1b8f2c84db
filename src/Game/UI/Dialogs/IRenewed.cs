namespace Keepfall.Game;

/// <summary>A dialog with something of a day, a round or a season. When that ends, it shows what is on now.</summary>
interface IRenewed
{
    void Renew();
}
