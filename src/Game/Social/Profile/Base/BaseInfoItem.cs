namespace Keepfall.Game;

/// <summary>An entry of the profile's first tab: a text, pictures, or both.</summary>
public sealed class BaseInfoItem : Component
{
    public BaseInfoItemType currentBaseInfoType;
    public UserInfoImageBase[] Images = [];
    public Label? context;

    /// <param name="ids">What the pictures show; spare pictures are hidden.</param>
    public void Open(string text, params ReadOnlySpan<int> ids)
    {
        context?.Text = text;
        foreach (var (place, image) in Images.Index())
        {
            if (place < ids.Length) image.Show(ids[place]);
            else image.Object.Active = false;
        }
    }
}
