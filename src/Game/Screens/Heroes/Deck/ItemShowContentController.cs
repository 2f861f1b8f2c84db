using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A grid of skill cards on shelves. Only rows in view have tiles; it moves by the mouse wheel and its page buttons.</summary>
public sealed class ItemShowContentController : Component
{
    const int FirstPageText = 858, LastPageText = 859, RowsPerPage = 3;

    public int lineNumber = 4;
    public float itemWidth = 110, itemHeight = 172;
    public Template createItem = null!, shelf = null!;
    public ScrollView scrollRect = null!;
    public SceneObject shelves = null!;
    public Button lastPageBT = null!, nextPageBT = null!;
    public Label pageNum = null!;

    /// <summary>Card k is shown by tile k modulo their number, so a tile keeps its card for as long as that is in view.</summary>
    readonly List<MargeSkillItemB> tiles = [];
    List<CardState> data = [];
    string[] pageTexts = [];

    public event QelEvent<MargeSkillItemB>? OnCreateItem, OnItemShow;

    UiRect Content => scrollRect.Content;

    float Page => itemHeight * RowsPerPage;

    int CurrentPage => Math.Clamp((int)MathF.Round(Content.AnchoredPosition.Y / Page), 0, pageTexts.Length - 1);

    /// <param name="isAnim">Goes to the top and flips the cards in.</param>
    public void Load(List<CardState> rows, bool isAnim)
    {
        if (tiles.Count == 0) Create();
        data = rows;
        var pages = Math.Max(1, (rows.Count + lineNumber * RowsPerPage - 1) / (lineNumber * RowsPerPage));
        pageTexts = [.. Enumerable.Range(1, pages).Select(page => $"{page}/{pages}")];
        shelves.ResetChildrenCount(pages * RowsPerPage, () => shelf.Create(shelves));
        scrollRect.Stop();
        Content.StopTweens();
        Content.SizeDelta = new(0, pages * Page);
        Content.AnchoredPosition = new(0, isAnim ? 0 : Math.Min(Content.AnchoredPosition.Y, (pages - 1) * Page));
        SetData();
        if (!isAnim) return;
        foreach (var (index, tile) in tiles.Index())
        {
            tile.Transform.StopTweens(complete: true);
            var width = tile.Transform.LocalScale.Y;
            tile.Transform.LocalScale = new(0, width, 1);
            tile.Transform.Tween(Prop.ScaleX, width, .3f).After(index * .03f);
        }
    }

    protected override void OnLateFrame()
    {
        if (tiles.Count > 0) SetData();
    }

    void Create()
    {
        lastPageBT.AddListener(() => Turn(-1, FirstPageText), ZSoundTool.S_Btn_SetOn);
        nextPageBT.AddListener(() => Turn(1, LastPageText), ZSoundTool.S_Btn_SetOn);
        while (tiles.Count < (RowsPerPage + 1) * lineNumber)
        {
            var tile = createItem.Create(Content.Object).Get<MargeSkillItemB>()!;
            tile.Object.Rect.AnchorMin = tile.Object.Rect.AnchorMax = new(.5f, 1);
            tiles.Add(tile);
            OnCreateItem?.Invoke(tile);
        }
    }

    void Turn(int by, int endText)
    {
        Content.StopTweens(complete: true);
        var page = CurrentPage + by;
        if (page < 0 || page >= pageTexts.Length) Ui.ShowMessage(endText);
        scrollRect.Stop();
        Content.Tween(Prop.AnchoredY, Math.Clamp(page, 0, pageTexts.Length - 1) * Page, .3f);
    }

    void SetData()
    {
        pageNum.Text = pageTexts[CurrentPage];
        var first = Math.Max(0, (int)(Content.AnchoredPosition.Y / itemHeight)) * lineNumber;
        for (var index = first; index < first + tiles.Count; index++)
        {
            var tile = tiles[index % tiles.Count];
            tile.Object.Active = index < data.Count;
            if (index >= data.Count) continue;
            var (row, column) = Math.DivRem(index, lineNumber);
            tile.Object.Rect.AnchoredPosition = new((column - (lineNumber - 1) / 2f) * itemWidth, 6 - (row + .5f) * itemHeight);
            if (tile.Card == data[index]) continue;
            tile.Load(data[index], SkillPosType.Right);
            OnItemShow?.Invoke(tile);
        }
    }
}
