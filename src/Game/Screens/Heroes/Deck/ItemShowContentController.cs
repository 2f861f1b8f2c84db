using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A grid of skill cards on shelves. Only rows in view have tiles; it moves by the mouse wheel and by its page buttons, clicked or held.</summary>
public sealed class ItemShowContentController : Component
{
    const int FirstPageText = 858, LastPageText = 859, RowsPerPage = 3;

    public int lineNumber = 4;
    public float itemWidth = 110, itemHeight = 172;
    public Template createItem = null!, shelf = null!;
    public ScrollView scrollRect = null!;
    public SceneObject shelves = null!;
    public CCSPageBT lastPageBT = null!, nextPageBT = null!;
    public Label pageNum = null!;

    /// <summary>Card i is shown by tile i % tiles.Count, so a tile keeps its card as long as that is in view.</summary>
    readonly List<MargeSkillItemB> tiles = [];
    List<CardState> data = [];

    public event QelEvent<MargeSkillItemB>? OnCreateItem, OnItemShow;

    UiRect Content => scrollRect.Content;

    ScrollPages pages => field ??= new(scrollRect, lastPageBT, nextPageBT, pageNum);

    /// <param name="isAnim">Flips the cards in.</param>
    /// <param name="stay">Keeps the position, as far as the new list reaches. Otherwise it starts at its first page.</param>
    public void Load(List<CardState> rows, bool isAnim, bool stay)
    {
        if (tiles.Count == 0) Create();
        data = rows;
        pages.Fit(rows.Count, lineNumber * RowsPerPage, itemHeight * RowsPerPage);
        shelves.ResetChildrenCount(pages.Count * RowsPerPage, () => shelf.Create(shelves));
        if (!stay) Content.AnchoredPosition = default;
        else if (Content.AnchoredPosition.Y > pages.End + 1) pages.TurnTo(pages.Count - 1);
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

    /// <summary>Stops scrolling, so that every tile keeps its card.</summary>
    public void Halt() => pages.Halt();

    protected override void OnLateFrame()
    {
        if (tiles.Count > 0) SetData();
    }

    void Create()
    {
        lastPageBT.AddListener(() => Turn(-1, FirstPageText), ZSoundTool.S_Btn_SetOn);
        nextPageBT.AddListener(() => Turn(1, LastPageText), ZSoundTool.S_Btn_SetOn);
        lastPageBT.OnLong += () => LongMove(-1);
        nextPageBT.OnLong += () => LongMove(1);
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
        if (pages.Turn(by)) Ui.ShowMessage(Language.Get(endText));
    }

    void LongMove(int way)
    {
        Halt();
        Content.AnchoredPosition = new(0, Math.Clamp(Content.AnchoredPosition.Y + way * itemHeight / 2 * Time.Delta, 0, pages.End));
    }

    void SetData()
    {
        pages.Show();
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
