using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One side of a fight in the battle records.</summary>
public sealed class BattleInfoPanelUserInfo : Component
{
    const int Yourself = 71;

    static readonly Color won = Color.Parse("FFFAEB"), lost = Color.Parse("54595E");

    public Label points = null!, title = null!;
    public Image rankIcon = null!, BG = null!;
    public Button infoBt = null!;
    public bool isLeft;

    /// <summary>The plates of the winner and of the loser. They lean as at the left and at the right.</summary>
    public Sprite wonPlate = null!, lostPlate = null!;

    Hashtable user = [];
    int currentId;

    /// <param name="iswin">Null after a draw.</param>
    public void Load(Hashtable data, bool? iswin)
    {
        user = data;
        currentId = data.GetVal("userid", data.GetVal("id", -1));
        // The opponents of practice fights have negative ids, and no profile.
        infoBt.Interactable = currentId > 0;
        // Older records have no frames, but computer players must still be told from people.
        if (ResidentMark.IsResident(currentId)) user["headbox"] = ResidentMark.Frame;
        Get<PersonView>()!.Load(user);
        var hasWon = iswin == true;
        BG.Sprite = hasWon ? wonPlate : lostPlate;
        BG.Transform.LocalScale = new Vector3(hasWon == isLeft ? 1 : -1, 1, 1);
        title.Text = iswin switch { true => "胜", false => "败", null => "平" };
        title.Color = hasWon ? won : lost;
        var score = data.GetVal("weiwang", 0);
        points.Text = RankNumberOrStarLevelShow.Text(score);
        rankIcon.Sprite = ZResTool.GetRankIcon(score);
    }

    protected override void OnWake() => infoBt.Clicked += () =>
    {
        if (currentId == Player.userId || currentId == NewUserInfoDialog.current?.TargetUserId) Ui.ShowMessage(Language.Get(Yourself));
        else Ui.OpenMessageTip(currentId, infoBt.Object.Rect, user);
    };
}
