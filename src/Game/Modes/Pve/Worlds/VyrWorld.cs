using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A world whose entities stand in the fight's scene. It can stop the whole fight, and speed it up.</summary>
public abstract class VyrWorld : TSWorld
{
    /// <summary>The units that a pause holds, each with the life in which it does.</summary>
    readonly List<(NFUnit Unit, Lifetime Life)> held = [];

    /// <summary>How many dialogs and guides hold the fight now.</summary>
    int pauses;

    /// <summary>Raised for each monster and projectile, with the unit that stands for it in the fight.</summary>
    public event QelEvent<NFCreateUnitEvent>? createEvent;

    /// <summary>Holds everything that fights until as many have let it go on as have stopped it.</summary>
    public void PauseFight(bool isStop)
    {
        if (!isBreak) Hold(Math.Max(0, pauses + (isStop ? 1 : -1)));
    }

    /// <summary>1 is normal. Everything in the fight follows.</summary>
    public static void SetTimeScale(float scale) => Time.Scale = scale;

    public override void Close()
    {
        if (isBreak) return;
        Hold(0);
        SetTimeScale(1);
        base.Close();
    }

    protected void Announce(NFUnit unit) => createEvent?.Invoke(new() { createUnit = unit.GetInfo() });

    protected override SceneObject GetEntityParentByType(EntityType type) =>
        type == EntityType.HpSlider ? NFCamera.current!.canvas!.Object : NFFight.current!.Object;

    void Hold(int times)
    {
        pauses = times;
        if (isStop == times > 0 || NFFight.current is not { } fight) return;
        isStop = times > 0;
        QelFixedUpdateManager.current?.newGuiderTimeScale = isStop ? 0 : 1;
        GameWidget.instance?.stopTime = isStop;
        if (isStop)
            foreach (var team in (NFTeam[])[fight.teamL, fight.teamR, fight.teamM])
                foreach (var unit in (NFUnit[])[
                    .. team.roles, .. team.enemys, .. team.arrows, .. team.servants, .. team.rangeitems, .. team.buffs, .. team.stages])
                    held.Add((unit, unit.Life));
        foreach (var (unit, life) in held)
        {
            if (!life.Alive) continue;
            if (unit is NFRole) NFFight.Override(unit, isStop, STOPANIM, CANTSKILL, CANTATTACK, ISHOLD);
            else NFFight.Override(unit, isStop, STOPANIM, STOPLOGIC);
        }
        if (!isStop) held.Clear();
    }
}
