namespace DOzazuDezuded;

/// <summary>How a switch fires its ids.</summary>
public enum TriggerType : byte
{
    NONE,

    /// <summary>One for each collision, in their order; once reversed, in the same order again.</summary>
    QUEUE,

    /// <summary>One for each collision, in their order; once reversed, back.</summary>
    STACK,

    WHOLE,
}
