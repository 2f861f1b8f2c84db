namespace Keepfall.Game;

/// <summary>Opens the beast's mouth when the skill's trees send the notice, and closes it at its end.</summary>
public class BossSkill99903 : UnitScript<NFRangeItem>
{
    bool opened;

    protected override void Begin() => opened = false;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "播放动画") return;
        opened = true;
        Boss.current?.Open();
    }

    protected override void End()
    {
        if (opened) Boss.current?.Close();
    }
}
