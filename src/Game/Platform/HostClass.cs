namespace Keepfall.Game;

/// <summary>A class of the host app, by its full name.</summary>
public readonly record struct HostClass(string Name)
{
    public static readonly HostClass Activity = new("currentActivity");
    public static readonly HostClass Adverts = new("com.vardel.Adverts");
    public static readonly HostClass OneKeyLogin = new("com.vardel.UVerify.OneKeyLoginActivity");
    public static readonly HostClass Weskel = new("com.vardel.weskel.weskelsdktool");

    public void Call(string method, params object[] arguments) => HostApp.Current.Call(this, method, arguments);

    /// <summary>The object in one of the class's static fields.</summary>
    public HostClass Field(string name) => new($"{Name}.{name}");
}
