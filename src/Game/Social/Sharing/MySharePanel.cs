namespace Keepfall.Game;

/// <summary>The panel that shares a picture of something.</summary>
[Placeholder("sharing")]
public sealed class MySharePanel : Component
{
    public ShareType shareType;
    public object?[] parameters = [];

    public void Load(ShareType shareType, object?[] parameters) => (this.shareType, this.parameters) = (shareType, parameters);
}
