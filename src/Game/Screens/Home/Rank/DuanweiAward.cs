using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A prize of the rank road that has just been reached, which flies from the rank card to its pad. Each does so once. A click explains it.</summary>
public sealed class DuanweiAward : Component
{
    const float Seconds = 1;

    public Image icon = null!;

    int id;

    /// <param name="data">The prize's row of "duanweiboxprize".</param>
    /// <param name="pos">Where it flies from where it is, in the world.</param>
    public void Load(Hashtable data, Vector3 pos)
    {
        id = Prize.StrToPrizeList(data.GetVal("reward", ""))[0].itemId;
        var points = MWCupAward.PointsOf(data);
        var key = $"{ZUserData.instance!.userId}/{points}/canfly";
        Object.Active = ZUserData.instance.GetMaxWeiWang() >= points && Settings.Int(key) == 0;
        if (!Object.Active) return;
        Settings.Set(key, 1);
        Settings.Save();
        icon.Sprite = ZResTool.GetToolIcon(id);
        Transform.Tween(Prop.Position, pos, Seconds).WhenDone(() => Object.Active = false);
    }

    public void OnClickItem() => ZUITool.instance?.OpenToolDialog(id, icon.Transform.Position);
}
