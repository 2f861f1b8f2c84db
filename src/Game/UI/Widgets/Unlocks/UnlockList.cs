namespace Keepfall.Game;

/// <summary>A titled row of skills or castle parts that become available together.</summary>
public sealed class UnlockList : Component
{
    public const string Skills = "解锁技能", Parts = "解锁战塔组件";

    static readonly Color shown = Color.Parse("#eee06d"), hidden = Color.Parse("#669795");

    public UnlockItemBase unlockItem = null!;
    public Image textBG = null!;
    public Label text = null!;
    public SceneObject itemParent = null!;
    public Sprite textBGShowSprite = null!, textBGHideSprite = null!;

    List<UnlockItemBase> allUnlockItems = [];
    bool showStatus;

    /// <param name="type"><see cref="Skills"/> or <see cref="Parts"/>.</param>
    /// <param name="unlock">Whether they are available already.</param>
    public void Load(string type, string[] ids, bool unlock)
    {
        text.Text = type;
        text.Color = unlock ? shown : hidden;
        textBG.Sprite = unlock ? textBGShowSprite : textBGHideSprite;
        SetEffect(false);
        allUnlockItems = itemParent.Fill(unlockItem, ids.Length);
        foreach (var (item, id) in allUnlockItems.Zip(ids)) item.SetIcon(int.Parse(id), unlock);
        Object.Active = ids.Length > 0;
    }

    /// <summary>Lets the cards glow. Those that aren't available don't.</summary>
    public void SetEffect(bool isShow)
    {
        if (isShow == showStatus) return;
        showStatus = isShow;
        foreach (var item in allUnlockItems) item.ShowEffect(isShow);
    }
}
