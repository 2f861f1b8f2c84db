namespace Keepfall.Game;

/// <summary>The handler of a test button for the host's share tool.</summary>
public sealed class MyShareTest : QelSingleton<MyShareTest>
{
    static readonly HostClass shareTool = new("com.vardel.morvik.ShareTool.ShareTest");

    public void ShareTest()
    {
        Log.Info("OnClickShare");
        shareTool.Call("ShareTest");
    }
}
