namespace Keepfall.Game;

/// <summary>A tab that may be locked.</summary>
public sealed class ButCommonLockItem : ButCommonItem
{
    public bool isUnLock { get; private set; }

    public void SetLock(bool isUnLock)
    {
        this.isUnLock = isUnLock;
        statusController.Apply(isUnLock ? "解锁" : "未解锁");
        // Restore the selection status, which the locked status overwrote.
        if (isUnLock) Load(isSelected);
    }
}
