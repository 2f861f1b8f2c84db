namespace Keepfall.LocalServer;

/// <summary>The "type" of a row of "shop_libao". Rows without one belong to other features and aren't sold here.</summary>
public enum PackType
{
    None,
    Shelf,

    /// <summary>On the shelf for some hours, from when best points reach "trigger".</summary>
    RankUp,
    MonthCard = 20,
    LifeCard,
    Fund,
    TopUp,
    Triggered = 30,
    Level,
    Surprise,

    /// <summary>The advanced battle pass.</summary>
    Pass = 40,

    /// <summary>Opens the chests of the one-yuan activity, once a round of it.</summary>
    OneYuan,
}
