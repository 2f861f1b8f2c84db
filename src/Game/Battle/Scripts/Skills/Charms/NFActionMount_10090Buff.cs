namespace Keepfall.Game;

/// <summary>At "init" prepares ids, places and sizes for the copies of the buff's arrow. "销毁结果" tells the trees how the buff ended.</summary>
[Needs("长度", "transes", "ID组", "创建位置集合", "创建大小集合", "销毁结果")]
public sealed class NFActionMount_10090Buff : UnitScript<NFBuff>
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "init") return;
        if (unit.addToUnitInfo is not NFArrowInfo arrow) throw new QelException($"{unit.templateId} is on {unit.addToUnitInfo}, which is no arrow");
        unit.SetP("ID组", Enumerable.Range(0, Need<int>("长度")).Select(static _ => NFUnit.GetID()).ToList());
        unit.SetP("创建位置集合", arrow.StateEffectVecs.ToList());
        unit.SetP("创建大小集合", Need<List<Transform>>("transes")?.ConvertAll(static model => model.LocalScale));
    }

    protected override void Die(NFDestroyEvent? e) => unit.SetP("销毁结果", e?.tags.HasTag("ChangeArrowType") == true ? 2 : 1);
}
