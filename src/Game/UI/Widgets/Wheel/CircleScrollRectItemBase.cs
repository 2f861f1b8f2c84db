namespace Keepfall.Game;

/// <summary>A view on a <see cref="CircleScrollRect"/>. It shows one entry of an endless content list, and the next free one when it wraps round.</summary>
public abstract class CircleScrollRectItemBase : Component
{
    CircleScrollRectItemBase prevItem = null!, nextItem = null!;
    int itemListIndex, contentListLength;

    /// <summary>The index of the position at which it rests.</summary>
    [RunTime] public int currPosIndex;

    public int contentListIndex { get; private set; }

    public abstract void UpdateContent(object entry);

    public abstract object GetContentListItem(int index);

    public abstract int GetContentListLength();

    /// <summary>Shows or hides the mark of the view in the centre.</summary>
    public abstract void UpdateShow(bool show);

    public void SetItemConfig(int id, CircleScrollRectItemBase next, CircleScrollRectItemBase prev)
    {
        itemListIndex = id;
        currPosIndex = id;
        (nextItem, prevItem) = (next, prev);
    }

    /// <summary>The middle view of the ring starts on entry 0.</summary>
    public void RefreshContentListLength(int ringLength)
    {
        contentListLength = GetContentListLength();
        Show(itemListIndex - ringLength / 2);
    }

    public void UpdateToNextContent() => Show(prevItem.contentListIndex + 1);

    public void UpdateToPrevContent() => Show(nextItem.contentListIndex - 1);

    void Show(int index)
    {
        contentListIndex = contentListLength < 1 ? 0 : (index % contentListLength + contentListLength) % contentListLength;
        if (contentListLength > 0) UpdateContent(GetContentListItem(contentListIndex));
    }
}
