namespace Keepfall.Game;

/// <summary>The price of something that an event of the exploration sells.</summary>
/// <param name="Type">See <see cref="NewPveMapData.GetPriceType"/>.</param>
public readonly record struct EventPrice(int Type, int Amount)
{
    public UserDataFieldType Field => Type switch
    {
        2 => UserDataFieldType.钻石,
        3 => UserDataFieldType.点券,
        4 => UserDataFieldType.大地图体力,
        _ => UserDataFieldType.金币,
    };

    public Sprite? Icon => ZResTool.GetUserFieldSmallIcon(Field);

    /// <summary>Reads a type and an amount, such as 4,20.</summary>
    public static EventPrice Parse(string text) =>
        ZMethodTool.Split(text, ',', 0) is [var type, var amount]
            ? new(type, amount)
            : throw new FormatException($"a price like 4,20 belongs here, not \"{text}\"");
}
