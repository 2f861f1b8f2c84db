using System.Collections;

namespace Keepfall.Game;

/// <summary>What lies on the pad beside the cup road: the first item of a prize, with marks while it waits and once it is taken.</summary>
public sealed class DuanWeiAwardItem : Component
{
    public Image icon = null!;
    public Label count = null!;
    public SceneObject canGetIma = null!, getIma = null!;

    public SceneObject portraitFrame = null!;

    /// <summary>Lets it pulse while it waits.</summary>
    public Breathe pulse = null!;

    int itemId;

    /// <param name="row">Its "describe" takes the place of the count.</param>
    public void Load(List<Prize> prizes, Hashtable row)
    {
        var prize = prizes[0];
        itemId = prize.itemId;
        icon.Sprite = ZResTool.GetToolIcon(itemId);
        portraitFrame.Active = ZResTool.IsPortrait(Prize.GetTypeById(itemId));
        (count.Text, count.Align) = (row.GetVal("describe", "").Replace(",", ""), prize.count) switch
        {
            ({ Length: > 0 } name, _) => (name, Align.Center),
            (_, > 1) when prizes.Count == 1 => (prize.count.ToString(), Align.Right),
            _ => (string.Join('、', prizes.Select(static prize => GamePara.GetToolName(prize.itemId))), Align.Center),
        };
    }

    public void SetStatus(AwardShowType status)
    {
        canGetIma.Active = pulse.Enabled = status == AwardShowType.Get;
        getIma.Active = status == AwardShowType.Mask;
    }

    public void Explain() => ZUITool.instance?.OpenToolDialog(itemId, icon.Object.Rect.GetCenterPos());
}
