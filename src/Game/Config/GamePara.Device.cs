namespace Keepfall.Game;

public static partial class GamePara
{
    /// <summary>The device's id; null until the player has agreed to the user agreement.</summary>
    public static string? GetDeviceID() => Settings.Int("isAgreeXieYi") == 1 ? Device.Id : null;
}
