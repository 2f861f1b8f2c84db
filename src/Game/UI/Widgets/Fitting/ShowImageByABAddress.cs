namespace Keepfall.Game;

/// <summary>Gives its image a sprite by atlas and name.</summary>
public sealed class ShowImageByABAddress : Component
{
    public ZResTool.AtlasType atlasType;
    public string imageName = "";

    /// <summary>The editor's own number of the sprite.</summary>
    public string guid = "";

    public Image? currentImage;

    /// <summary>False if there is no image or no such sprite.</summary>
    public bool LoadImage(Image? image)
    {
        if (image is null || ZResTool.GetSprite(atlasType, imageName, canNull: true) is not { } sprite) return false;
        image.Sprite = sprite;
        return true;
    }

    protected override void OnWake()
    {
        currentImage = Get<Image>();
        LoadImage(currentImage);
    }
}
