using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Invites the player to the discussion of a hero, which is held on the page of his ultimate skill.</summary>
public sealed class CommentPanel : OnceDialog
{
    public Label nameTip = null!;
    public Button commentBtn = null!;
    public SkillTemp skillTemp = null!;

    int skill;

    public void Load(Hashtable? data)
    {
        var hero = GamePara.GetHeroConfig(data.GetVal("id", 0));
        skill = hero.GetVal("bigskill", 0);
        skillTemp.Load(skill);
        nameTip.Text = $"参与讨论 <color=#F9F9E9FF><size=30> {hero.GetVal("name", "")} </size></color>的讨论，说出您的意见.";
        commentBtn.Clicked += Comment;
        FadeIn();
    }

    void Comment()
    {
        Close();
        Ui.ShowMessage("点击评论按钮");
        Ui.OpenSkillInfoDialog(skill, isOtherView: true, CardInfoToolType.Skill)?.SetCanvasOrderUp();
    }
}
