using System.Collections;

namespace Keepfall.Game;

/// <summary>Invites the player to a discussion. Its button only acknowledges the press; comments on skills are in <see cref="CommentDailog"/>.</summary>
public sealed class CommentPanel : OnceDialog
{
    public Label nameTip = null!;
    public Button commentBtn = null!;

    public void Load(Hashtable? data)
    {
        var subject = GamePara.GetHeroConfig(data.GetVal("id", 0), canNull: true).GetVal("name", "暗影剑客");
        nameTip.Text = $"参与讨论 <color=#F9F9E9FF><size=30> {subject} </size></color>的讨论，说出您的意见.";
        commentBtn.Clicked += Comment;
        FadeIn();
    }

    static void Comment() => ZUITool.instance?.ShowMessage("点击评论按钮");
}
