/*
 * Shows one player of a raid room, with the owner's mark, the ready mark and a button for removal.
 * DBReadyPanel loads it for each occupied place and passes on the guest's readiness. The clicks
 * use the id from the last Load.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One of the two in a raid room.</summary>
public sealed class DBPlayerItem : Component
{
    public PersonView person = null!;
    public Label text_name = null!, text_level = null!, text_cupNum = null!;
    public Button btn_kick = null!, btn_head = null!;
    public Image img_master = null!, img_zhunbei = null!;

    int userid;

    public void Load(Hashtable data, bool isOwner)
    {
        userid = data.GetVal("userid", 0);
        // The picture is loaded from a copy that also has the role under "roleid", so the room's
        // own table stays unchanged.
        person.Load(new(data) { ["roleid"] = data["role_id"] });
        text_name.Text = data.GetVal("name", "");
        text_level.Text = $"LV.{data.GetVal("level", 0)}";
        text_cupNum.Text = $"{data.GetVal("weiwang", 0)}";
        img_master.Object.Active = isOwner;
        // The owner sees the button on the guest alone, and nobody sees it in a matched room.
        btn_kick.Object.Active = !isOwner && RoomData.isMaster && !RoomData.isMatch;
        btn_head.Interactable = userid != Player.userId;
    }

    public void ShowReadyStatus(bool ready)
    {
        // Repeated reports of the same state end here, or the mark would shrink from double size
        // again each time.
        if (ready == img_zhunbei.Object.Active) return;
        img_zhunbei.Object.Active = ready;
        img_zhunbei.Transform.LocalScale = new(2);
        img_zhunbei.Transform.Tween(Prop.Scale, System.Numerics.Vector3.One, .2f).With(Ease.ExpoIn);
    }

    protected override void OnWake()
    {
        btn_kick.AddListener(() => Ui.OpenSecondRightDialog("提示", "确定要移除出该队员么?", Kick));
        btn_head.AddListener(() => Ui.NewUserInfoDialog(userid));
    }

    void Kick() => ZServer.instance?.Call("KickBossRoomUser", static (code, _) =>
    {
        // Opening the room panel again after a success brings the view up to date without the
        // removed player.
        if (code == 0) DBWidget.instance?.OpenRoomPanel();
    }, RoomData.roomId, userid);
}
