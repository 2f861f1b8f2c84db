namespace Keepfall.LocalServer;

/// <summary>The play money that the till takes for goods priced in yuan. In hundredths of a yuan, as prices are.</summary>
[SavedAs("purse")]
public sealed class Purse : PlayerRecord
{
    public int Left { get; private set; }

    public DateOnly Day { get; private set; }

    static int Most => Tables.Parameters.Int("purse_most");

    public void Pay(int price)
    {
        Refuse.If(price > Left, "钱包里的钱不够");
        Left -= price;
    }

    protected override void Begin()
    {
        Left = Player.IsVeteran ? Most : Tables.Parameters.Int("purse_start");
        Day = Player.Today;
    }

    protected override void CatchUp()
    {
        var days = Player.Today.DayNumber - Day.DayNumber;
        if (days <= 0) return;
        Left = (int)Math.Min(Most, Left + (long)days * Tables.Parameters.Int("purse_day"));
        Day = Player.Today;
    }
}
