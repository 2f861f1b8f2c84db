/*
 * Unlocks a skill through its dialog, as a player would, and checks that the tutorial's level-up
 * event is raised exactly once.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class CardUnlockTests : PlayerTest
{
    const int Ironfish = 30065;

    [Fact]
    public void The_tutorial_hears_of_a_skill_when_it_is_unlocked()
    {
        // The card dialog shows the units of a skill.
        foreach (var bundle in (string[])["uiheroskeleton", "fnmodles", "fightroles", "hpslider", "feffects"])
            Assert.Empty(ContentBuilder.ProjectContent.Open(bundle));
        // The cards are granted before the login, because the client reads its inventory from the
        // account when it loads.
        Account.Edit(static player => player.Inventory.Grant([(Prize.SkillCards + Ironfish, 10)]));
        LogIn();
        var heard = 0;
        NoviceES.AddEventListener(NoviceES.E_Skill_LvUp, () => heard++);
        Ui.OpenSkillInfoDialog(Ironfish, isOtherView: false, CardInfoToolType.Skill)!.OnClickLvUpBtn();
        RunUntil(() => Arguments.ContainsKey("UnlockSkills") && heard > 0);
        Assert.Equal(1, heard);
    }
}
