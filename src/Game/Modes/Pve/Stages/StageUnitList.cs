namespace Keepfall.Game;

/// <summary>Lists the units that the loading of a fight must prepare for its stage.</summary>
static class StageUnitList
{
    /// <param name="background">The background of the level.</param>
    public static IEnumerable<string> Of(string background)
    {
        if (background.Length == 0 || Assets.Load<Template>("fightmap", "sceneries", background, canNull: true)?.Prototype is not { } scene) return [];
        if (scene.Get<PVEJudgeSetting>() is not { } rules) return [];
        return
        [
            .. rules.otherRefTemplateID,
            .. rules.areas.Select(static area => area.templateId),
            .. rules.pveStepMoves.Where(static move => move.pVEStepTriggerType == PVEStepTriggerType.CreateServant)
                .Select(static move => move.stepTriggerDatas[2]),
            .. scene.FindAllBelow<PVEEnemySetting>(inactiveToo: true).Select(static setting => EnemyTypeAttribute.Of(setting.EnemyType).ResName),
        ];
    }
}
