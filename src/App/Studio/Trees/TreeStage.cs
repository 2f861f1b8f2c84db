using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>Creates the parts of a fight that trees need: the fight clock, a fight that has begun, and a unit with the events that trees listen to.</summary>
static class TreeStage
{
    public static NFUnit Begin(SceneObject stage, string id)
    {
        OwnTables.Load();
        new SceneObject("Clock", stage).Add<QelFixedUpdateManager>().MyStart();
        new SceneObject("Fight", stage).Add<NFFight>().Object.Add<NFFightSync>().startCountdown = 1;
        var unit = new SceneObject("Unit", stage).Add<NFServant>();
        unit.Init(GamePara.GetNFConfig(NFAssetType.Unit, id, canNull: true) ?? new() { ["id"] = id });
        unit.MyStart(0, NFUnit.GetID(), null, null, CreateUnitParam.Create(1, 1, 0, 1, ""));
        return unit;
    }
}
