namespace Keepfall.Game;

/// <summary>The woodpecker: at "AddHp" it mends the first damaged part of its side that isn't corroded, and tells its tree whether it did.</summary>
[Needs("恢复比率", "是否扣费", "检索对象")]
public sealed class NFActionMount_02690Control : MachineScript
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "AddHp" || !Life.Alive) return;
        var patient = unit.team?.servants.FirstOrDefault(part =>
            part != unit && part.hp > 0 && part.hp < part.maxHp && part.tags!.HasTag("城堡插件") && !part.tags.HasTag("腐蚀"));
        unit.SetP("是否扣费", patient is not null);
        if (patient is null) return;
        PlayAttack();
        patient.Harm(NFHarmEvent.Create(unit.quality, unit.lv, null, -Need<float>("恢复比率") * unit.maxHp, unit, patient, allshowNum: true));
        unit.SetP("检索对象", patient.GetInfo());
        Links.Stretch(Links.Play(EffectNamed("JS_02170_buffLine"), unit.heart!.Position), unit.heart.Position, patient.heart!.Position);
    }
}
