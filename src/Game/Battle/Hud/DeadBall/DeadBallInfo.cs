namespace Keepfall.Game;

/// <summary>A player as the goal board shows them.</summary>
public sealed record DeadBallInfo(Sprite? head, Sprite? frame, string name)
{
    const int DefaultFrame = 4001;

    /// <param name="headbox">The frame's item id; 0 for the default frame.</param>
    public static DeadBallInfo Of(string name, string head, int headbox) => new(
        ZResTool.GetSprite(ZResTool.AtlasType.playerhead, head, canNull: true),
        ZResTool.GetSprite(ZResTool.AtlasType.frame, GamePara.GetToolIcon(headbox == 0 ? DefaultFrame : headbox), canNull: true),
        name);

    /// <summary>A picture that is missing leaves the template's.</summary>
    public void Show(Image headImage, Image frameImage, Label nameLabel)
    {
        headImage.Sprite = head ?? headImage.Sprite;
        frameImage.Sprite = frame ?? frameImage.Sprite;
        nameLabel.Text = name;
    }
}
