namespace Keepfall.Game;

/// <summary>A total price that turns red when the player can't pay it.</summary>
public sealed class TotalPriceShow : Component
{
    static readonly Color tooDear = Color.Parse("FF0000"), affordable = Color.Parse("FEFCD6");

    public PriceBtn price = null!;

    public void Load(PriceType priceType, int payNum)
    {
        price.Load(priceType, payNum);
        price.text_select.Color = Shopping.Affords(priceType, payNum) ? affordable : tooDear;
    }
}
