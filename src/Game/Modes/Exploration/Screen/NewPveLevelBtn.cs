/*
 * Reports clicks on one difficulty to its subscribers and shows one of three looks, worked out
 * again from the unlock and selection flags whenever either setter runs.
 */
namespace Keepfall.Game;

/// <summary>A difficulty. Those that aren't open yet are hidden.</summary>
public sealed class NewPveLevelBtn : Component, IPointerClick
{
    public VStatusController statusController = null!;
    public int level;

    bool selected;

    public event QelEvent<NewPveLevelBtn>? onClick;

    public bool unlock { get; private set; }

    public void SetUnlock(bool open)
    {
        unlock = open;
        Object.SetActiveWithCheck(open);
        UpdateStatus();
    }

    public void SetSelected(bool isSelected)
    {
        selected = isSelected;
        UpdateStatus();
    }

    public void OnPointerClick(PointerEvent e) => onClick?.Invoke(this);

    /// <summary>
    /// Locked wins over selected, so a chosen but closed difficulty still gets Disable.
    /// </summary>
    void UpdateStatus() => statusController.Apply(!unlock ? "Disable" : selected ? "Selected" : "UnSelected");
}
