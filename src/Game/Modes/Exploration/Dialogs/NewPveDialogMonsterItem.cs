using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The portrait of a monster that comes in a fight. A click tells about it.</summary>
public sealed class NewPveDialogMonsterItem : Component, IPointerClick
{
    public VStatusController statusController = null!;
    public Image monsterImg = null!;

    Hashtable config = [];

    public static bool IsBoss(Hashtable monster) => monster.GetVal("is_boss", 0) == 1;

    /// <param name="monster">Its row of "pve_monster_nefsrvent".</param>
    public void Load(Hashtable monster)
    {
        config = monster;
        monsterImg.Sprite = NewPveDamageInfoItem.HeadOf(monster);
        statusController.Apply(IsBoss(monster) ? "Boss" : "Normal");
    }

    public void OnPointerClick(PointerEvent e) => Ui.ToolDialog(config.GetVal("name", ""), config.GetVal("describe", ""), Object.Rect.GetCenterPos());
}
