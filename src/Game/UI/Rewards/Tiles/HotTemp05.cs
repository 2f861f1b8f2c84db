namespace Keepfall.Game;

/// <summary>An item tile that can be highlighted.</summary>
public sealed class HotTemp05 : Component
{
    public AwardTemp awardTemp = null!;
    public Sprite highlight_Sprite = null!;

    bool isInit;

    /// <param name="is_show_highlight">Highlights the tile. Only the first load can add the glow behind it.</param>
    public void Load(int id, bool is_show_highlight)
    {
        if (!isInit && is_show_highlight) ZResTool.ShowEffect("JS_Arena_ChoiceHero02", Object);
        isInit = true;
        awardTemp.Object.MoveLast();
        awardTemp.Load(new Prize(id, 1));
        if (is_show_highlight) awardTemp.awardIcon.frame.Sprite = highlight_Sprite;
    }
}
