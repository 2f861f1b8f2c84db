using System.Numerics;

namespace Keepfall.Game;

/// <summary>Barriers: thin stages between two points that block or carry the side's units.</summary>
public sealed partial class NFTeam
{
    public const string TackleId = "YP_Stage_Tackle";

    public readonly Dictionary<TackleStruct, NFStage> tackleStructs = [];

    /// <summary>Puts up a barrier and returns the action that removes it.</summary>
    /// <param name="removeColliderCheck">The barrier doesn't look for contacts itself.</param>
    /// <inheritdoc cref="TackleStruct" path="/param"/>
    public Action AddTackle(
        Vector3 startPos, Vector3 endPos, float height, bool passDown, bool passUp, bool removeColliderCheck, HashSet<string> containsTag,
        byte clientID, int id, out NFStage nFStage)
    {
        var tackle = new TackleStruct(startPos, endPos, height, passDown, passUp, containsTag);
        var middle = ((startPos + endPos) / 2).XY().WithZ();
        var stage = nFStage = NFStageManager.current?.GetUnit2(TackleId, pos: middle, right: (endPos - startPos).Unit())
            ?? throw new QelException($"单位({TackleId})配置有问题!");
        var body = stage.nfCollider;
        stage.Init(GamePara.GetNFConfig(NFAssetType.Stages, TackleId)!);
        if (passUp)
        {
            upStages.Add(stage);
            stage.standColls.Add(body.colls[0]);
        }
        else stage.canStand = false;
        stage.MyStart(clientID, id, this, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        if (!removeColliderCheck) NFPhysic2D.AddCollider(body);
        if (body.colls is [BoxShape box, ..]) box.Size = new((startPos - endPos).XY().Length(), height);
        tackleStructs[tackle] = stage;
        InitMapCollider(init: true);

        stage.Life.OnEnd(() => tackleStructs.Remove(tackle));
        return () =>
        {
            if (!tackleStructs.Remove(tackle)) return;
            // A barrier is indestructible except through this action.
            stage.cantDestroy = false;
            stage.MyDestroy(NFDestroyEvent.OfItself(stage));
        };
    }

    /// <param name="height">Thickness of the barrier.</param>
    /// <param name="passDown">Stops units that move up into it.</param>
    /// <param name="passUp">Carries units from above.</param>
    /// <param name="contiansTags">Whom it acts on: "role", "servant". Shared with the caller.</param>
    public sealed class TackleStruct(Vector3 startPos, Vector3 targetPos, float height, bool passDown, bool passUp, HashSet<string> contiansTags)
    {
        public readonly Vector3 startPos = startPos, targetPos = targetPos;
        public readonly float height = height;
        public readonly bool passDown = passDown, passUp = passUp;
        public readonly HashSet<string> contiansTags = contiansTags;
    }
}
