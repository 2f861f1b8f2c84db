using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>The least of a fight that trees need to run: its clock, its beginning and a unit that has all that trees listen to.</summary>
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
