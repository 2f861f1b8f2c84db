namespace Keepfall.Game;

/// <summary>A place for fragments that the player stakes on the dice.</summary>
public sealed class NewPveShiJianItem : Component
{
    public VStatusController statusController = null!;
    public AwardTemp awardIcon = null!;

    /// <summary>The item, or 0 while the place is empty.</summary>
    [RunTime] public int id, count;

    public event QelEvent<NewPveShiJianItem>? onClick;

    public void Load(int id, int count)
    {
        (this.id, this.count) = (id, count);
        statusController.Apply(id == 0 ? "Empty" : "HasItem");
        if (id != 0) awardIcon.Load(new Prize(id, count), showCount: true);
    }

    public void Click()
    {
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        onClick?.Invoke(this);
    }
}
