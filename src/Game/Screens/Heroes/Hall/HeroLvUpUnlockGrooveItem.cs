/*
 * Shows one skill slot as opened earlier, opened now or still to come. Open sets the first look
 * from the slot's index and the number of open slots, and has to run before PlayUnLockSkillEff,
 * which compares the two stored numbers to pick the slot to animate.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A skill slot in the row that shows which one a grade has opened.</summary>
public sealed class HeroLvUpUnlockGrooveItem : Component
{
    public Image markImg = null!;
    public Label caption = null!;
    public Sprite oldSlot = null!, newSlot = null!;

    public int currentIndex { get; private set; }
    public int currentUnlockNumber { get; private set; }

    public void Open(int index, int unlockNumber)
    {
        currentIndex = index;
        currentUnlockNumber = unlockNumber;
        // The index counts from 0. With 5 open slots, indexes 0 to 3 are old, 4 is the new one,
        // which shows its grade until the effect has played, and later ones keep theirs.
        var old = index < unlockNumber - 1;
        if (old) markImg.Sprite = oldSlot;
        caption.Text = old ? "已解锁" : $"英雄{GamePara.GetSkillSlotUnlockGrade(index + 1)}级\n解锁";
    }

    public void PlayUnLockSkillEff()
    {
        if (currentUnlockNumber == currentIndex + 1) StartRoutine(Unlock());
    }

    IEnumerator Unlock()
    {
        markImg.Transform.Shake(Prop.LocalPosition, new Vector3(4, 4, 0), 1, count: 40);
        yield return new WaitSeconds(.5f);
        ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        ZResTool.ShowEffect("UI_AwardAppear", markImg.Object);
        markImg.Sprite = newSlot;
        caption.Text = "新解锁";
    }
}
