namespace Keepfall.Game;

/// <summary>The application around the game, with its store, account and advert kits. It answers later, by calling the bridges on the main thread.</summary>
public interface IHostApp
{
    /// <summary>From 0 to 1; -1 on a device without a battery.</summary>
    float BatteryLevel { get; }

    NetworkType Network { get; }

    /// <summary>Calls a method of one of the host's classes by name.</summary>
    void Call(HostClass target, string method, object[] arguments);

    /// <summary>Hands a link to the app that is registered for its scheme.</summary>
    void OpenLink(string link);

    /// <summary>Locks the screen to portrait, or lets it turn between both landscape orientations.</summary>
    void SetPortrait(bool portrait);

    IAppleSignIn CreateAppleSignIn();
}
