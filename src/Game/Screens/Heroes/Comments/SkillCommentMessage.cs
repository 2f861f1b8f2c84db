/*
 * Shows one comment and handles its like button. The list hands in an Entry, whose Data table is
 * both read and changed here, so a like survives when the row is loaded again. The entry also
 * carries the function that sends the like, so the row needs no link to its panel.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The row of one comment.</summary>
public sealed class SkillCommentMessage : TempBase
{
    const int FirstTitleText = 139, LikedText = 218;

    static readonly Color[] titleColors = [Color.Parse("#d9532b"), Color.Parse("#2c8a2c"), Color.Parse("#1f57b5")];

    public Label title = null!, message = null!, likeNumber = null!;
    public Image likeIcon = null!;
    public Button likeBt = null!;

    Entry shown = null!;

    /// <param name="SendLike">Sends a like to the server.</param>
    public sealed record Entry(Hashtable Data, SkillCommonetType Type, Func<Entry, QelRequest> SendLike);

    public override void Load(object obj)
    {
        shown = (Entry)obj;
        // The distance from Hot selects title and colour: Hot gives text 139 and the first colour,
        // My gives 140, CurrentNew 141.
        title.Text = Language.Get(FirstTitleText + (shown.Type - SkillCommonetType.Hot));
        title.Color = titleColors[shown.Type - SkillCommonetType.Hot];
        message.Text = $"{shown.Data.GetVal("name", "")}:{shown.Data.GetVal("content", "")}";
        likeNumber.Text = shown.Data.GetVal("dianzan", 0).ToString();
        likeIcon.Material = shown.Data.GetVal("is_dianzan", false) ? null : Material.Grey;
    }

    protected override void OnWake() => likeBt.AddListener(ClickLikeBt, ZSoundTool.S_Btn_SetOn);

    void ClickLikeBt()
    {
        // Kept in a local, because the row may show another entry by the time the reply comes.
        var liked = shown.Data;
        if (liked.GetVal("is_dianzan", false))
        {
            Ui.ShowMessage("已经点过赞了");
            return;
        }
        // At once, for a double click.
        liked["is_dianzan"] = true;
        shown.SendLike(shown).OnComplate += (code, _) =>
        {
            // A refusal takes the mark back, so the player can try again.
            liked["is_dianzan"] = code == 0;
            if (code != 0) return;
            // Counted up here, which saves fetching the comments again; the table is updated even
            // if the row has gone.
            liked["dianzan"] = liked.GetVal("dianzan", 0) + 1;
            Ui.ShowMessage(Language.Get(LikedText));
            if (Destroyed) return;
            Load(shown);
            likeIcon.Transform.PopIn(.2f);
        };
    }
}
