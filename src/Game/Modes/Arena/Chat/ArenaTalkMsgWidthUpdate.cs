namespace Keepfall.Game;

/// <summary>Sizes that a template keeps for a chat bubble. The bubbles lay themselves out and don't read them.</summary>
public sealed class ArenaTalkMsgWidthUpdate : Component
{
    public UiRect[] heightRectTranses = [];
    public float soildWidth;
    public OffsetTrans[] offsetTrans = [];
    public CanvasGroup? cg;

    [Authored]
    public sealed class OffsetTrans
    {
        public UiRect? rectTransform;
        public float minHeightUseOffset, heightOffset;
    }
}
