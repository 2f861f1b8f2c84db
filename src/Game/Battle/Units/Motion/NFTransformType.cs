namespace Keepfall.Game;

/// <summary>A motion component's role between the two clients.</summary>
public enum NFTransformType
{
    /// <summary>This client decides the motion and sends its changes.</summary>
    Sender,

    /// <summary>Follows what the other client sends.</summary>
    Reciver,

    /// <summary>Each client moves the unit by itself.</summary>
    Simpler,
}
