using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A recycling list: only entries in view have an item, taken from a pool. Subclasses position the entries. All changes of a frame are laid out together
/// at its end.
/// </summary>
public abstract class VScrollLoop : ScrollView
{
    readonly List<LoopData> _dataList = [];
    readonly LoopPlaces places = new();
    readonly List<LoopData> inView = [];
    readonly List<LoopData> shown = [];
    readonly VPool<ShowItem> _pool;
    bool _needBuild;
    Vector2 builtFor;
    int pass;

    protected VScrollLoop()
    {
        _pool = new(CreateItem);
        Moved += OnValueChangedHandle;
    }

    /// <summary>Raised when an item is created, not when one is reused.</summary>
    public event QelEvent<ShowItem>? OnCreateItem;

    /// <summary>Raised when an item is bound to an entry or refreshed.</summary>
    public event QelEvent<LoopData>? OnItemShow;

    public event QelEvent<LoopData>? OnItemHidden;

    /// <summary>Optional filter; entries for which it returns false get no item.</summary>
    [RunTime]
    public QelFun<LoopData, bool>? CheckFun { get; set; }

    /// <summary>The prototype of the items. It also sets the cell size of a grid.</summary>
    public UiRect? ItemTemplate
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            DestroyItems();
            NeedBuild();
        }
    }

    /// <summary>The zoom of the content.</summary>
    [RunTime]
    public float Scale
    {
        get => Content.LocalScale.X;
        set
        {
            Content.LocalScale = new(value);
            FlushContent();
        }
    }

    /// <summary>The entries that have an item.</summary>
    protected List<LoopData> Shown => shown;

    /// <summary>The part of the content that is in view, from its lower left corner. The content may lie deeper inside something that scrolls.</summary>
    Area Visible
    {
        get
        {
            var (view, corner) = (View.Area, Content.Area.Min);
            return Area.FromCorners(FromView(view.Min) - corner, FromView(view.Max) - corner);
        }
    }

    /// <summary>Forgets all entries and destroys the items.</summary>
    public void Clear()
    {
        _dataList.Clear();
        shown.Clear();
        _pool.Clear();
        Content.Object.ClearChildren();
        places.Outdated = true;
        _needBuild = false;
    }

    public void SetDataList(IEnumerable<object> list)
    {
        Clear();
        AddDataRange(list);
        NeedBuild();
    }

    public void AddDataRange(IEnumerable<object>? list)
    {
        foreach (var data in list ?? []) AddData(data);
    }

    public LoopData AddData(object data)
    {
        var entry = new LoopData { Data = data, Places = places };
        _dataList.Add(entry);
        NeedBuild();
        return entry;
    }

    /// <summary>Removes the first entry with this data, compared by reference.</summary>
    public void RemoveData(object data)
    {
        if (GetItem(data) is not { } entry) return;
        ClickPause.Begin();
        ItemHidden(entry);
        _dataList.Remove(entry);
        shown.Remove(entry);
        NeedBuild();
    }

    /// <summary>The first entry with this data, compared by reference.</summary>
    public LoopData? GetItem(object data) => _dataList.Find(entry => ReferenceEquals(entry.Data, data));

    /// <summary>Schedules a layout before the frame is drawn.</summary>
    public void NeedBuild() => _needBuild = places.Outdated = true;

    /// <summary>Positions all entries, and gives items to those in view.</summary>
    public void BuildContent()
    {
        _needBuild = false;
        builtFor = View.Size;
        if (ItemTemplate is null || _dataList.Count == 0) return;
        Arrange(_dataList);
        HideAll();
        FlushContent();
    }

    /// <summary>Gives items to entries that came into view, and takes them back from those that left.</summary>
    public virtual void FlushContent()
    {
        if (_dataList.Count == 0) return;
        places.Find(_dataList, Visible, inView);
        for (var i = inView.Count - 1; i >= 0; i--)
            if (CheckFun?.Invoke(inView[i]) == false) inView.RemoveAt(i);
        pass++;
        foreach (var entry in inView) entry.Seen = pass;
        for (var i = shown.Count - 1; i >= 0; i--)
            if (shown[i].Seen != pass) ItemHidden(shown[i]);

        var before = shown.Count;
        foreach (var entry in inView) ItemShow(entry);
        if (shown.Count == before) return;
        // Later entries lie over earlier ones.
        foreach (var entry in inView) entry.ShowItem?.ShowTrans.Object.MoveLast();
    }

    /// <summary>Refreshes the visible items.</summary>
    public void FlushData()
    {
        foreach (var entry in shown) Tell(entry);
    }

    /// <summary>Gives an entry its item, whether it is in view or not.</summary>
    public void ItemShow(LoopData entry)
    {
        if (entry.ShowItem is not null) return;
        var item = entry.ShowItem = _pool.Get();
        shown.Add(entry);
        var rect = item.ShowTrans;
        rect.Object.Name = entry.Name;
        rect.Object.SetActiveWithCheck(true);
        rect.SizeDelta = entry.Rect.Size;
        rect.SetOffsetMin(entry.Rect.Min);
        Tell(entry);
    }

    /// <summary>Returns an entry's item to the pool, unless <see cref="LoopData.DontDestroy"/> is set.</summary>
    public void ItemHidden(LoopData entry)
    {
        if (entry.DontDestroy || entry.ShowItem is not { } item) return;
        item.ShowTrans.Object.SetActiveWithCheck(false);
        item.Behaviour?.ItemHidden(entry);
        item.ShowTrans.Object.Name = "Released";
        _pool.Release(item);
        entry.ShowItem = null;
        shown.Remove(entry);
        OnItemHidden?.Invoke(entry);
    }

    /// <summary>Sets each entry's rectangle, and optionally its name.</summary>
    protected abstract void Arrange(List<LoopData> entries);

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (_needBuild || builtFor != View.Size) BuildContent();
    }

    /// <summary>Sets a field that the layout depends on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        NeedBuild();
    }

    Vector2 FromView(Vector2 point) => Content.PointFromWorld(View.PointToWorld(point.WithZ())).XY();

    void OnValueChangedHandle(Vector2 position)
    {
        if (!_needBuild) FlushContent();
    }

    /// <summary>Called when the template changes.</summary>
    void DestroyItems()
    {
        HideAll();
        _pool.Clear(static item => item.ShowTrans.Object.Destroy());
    }

    void HideAll()
    {
        for (var i = shown.Count - 1; i >= 0; i--) ItemHidden(shown[i]);
    }

    void Tell(LoopData entry)
    {
        entry.ShowItem!.Behaviour?.ItemShow(entry);
        OnItemShow?.Invoke(entry);
    }

    ShowItem CreateItem()
    {
        var rect = ItemTemplate!.Object.Copy(Content.Object).Rect;
        rect.AnchorMin = rect.AnchorMax = Vector2.Zero;
        var item = new ShowItem(rect);
        OnCreateItem?.Invoke(item);
        return item;
    }
}
