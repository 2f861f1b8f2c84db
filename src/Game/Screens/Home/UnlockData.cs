namespace Keepfall.Game;

/// <summary>One lockable entry of the home screen.</summary>
[Authored]
public sealed class UnlockData
{
    public SystemType systemType;

    /// <summary>The entry's button. The unlock animation flies to it.</summary>
    public SceneObject entry = null!;

    /// <summary>Shown only while the system is open; that may be the entry itself.</summary>
    public SceneObject[] unlockModule = [];

    /// <summary>The padlock of an entry that stays on the screen while it is locked.</summary>
    public SceneObject? unlockGroup;
    public Label? unlockText;

    /// <summary>Shows the entry as locked or open. It looks locked until its unlock animation has played.</summary>
    public void SetStatus()
    {
        var record = ZUserData.instance?.FindSystemUnlockInfo(systemType);
        var open = record.GetVal("isUnlock", false) && !record.GetVal("isPlayUnlockAnimation", false);
        foreach (var part in unlockModule) part.Active = open;
        unlockGroup?.Active = !open;
        unlockText?.Text = record.GetVal("lockStr", "");
        (entry.Child("icon") ?? entry.Child("contents/icon"))?.Get<Image>()?.Material = open ? null : Material.Grey;
        (entry.Child("label") ?? entry.Child("contents/label"))?.Get<Label>()?.Text = record.GetVal("name", "");
    }
}
