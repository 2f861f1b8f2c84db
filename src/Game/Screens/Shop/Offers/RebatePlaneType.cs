namespace Keepfall.Game;

/// <summary>The pages of <see cref="PayRebatePanel"/>. From 0, the numbers are the publishers' "pay_type".</summary>
public enum RebatePlaneType
{
    Null = -1,

    /// <summary>The main page, with all amounts.</summary>
    Pexari,

    /// <summary>Asks for an identity card number.</summary>
    Zuda,

    /// <summary>Asks for an order number.</summary>
    Lumvex,
}
