/*
 * Creates the level's scene items once, links the portals in pairs, then runs a timer for each
 * item every frame. Update switches an item on when its cooldown has passed, and SwitchOffLater
 * returns it to rest after stayTime. Both work through the item's state, so a full cycle lasts
 * about cdTime plus stayTime. Pairing has to follow creation, because it links the created units.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Switches the portals and rush drums of the level on and off.</summary>
public sealed partial class CastleCoreController
{
    const string SCENEITEM_TEMPLATE_PREFIX = "YP_CastleCore_SceneItem_";

    /// <summary>The x of the roads' ends, between which scene items stand.</summary>
    const float RoadStart = -18, RoadEnd = 18;

    /// <summary>
    /// Ids count down from here: -215, -216 and so on, just below the floor's -214.
    /// </summary>
    const int FirstSceneItemId = -215;

    IEnumerator CheckSceneItemTask()
    {
        yield return null;
        var items = levelConfigData.sceneItems;
        foreach (var (index, item) in items.Index()) CreateSceneItem(item, FirstSceneItemId - index);
        PairPortals(items.FindAll(static item => item.type == SceneItem.Portal));
        while (true)
        {
            yield return null;
            foreach (var item in items) Update(item);
        }
    }

    void Update(SceneItem item)
    {
        if (item.state == SceneItem.ItemState.New)
        {
            item.state = SceneItem.ItemState.Resting;
            // Makes the first wait startTime instead of cdTime: with cdTime 10 and startTime 3 the
            // count begins at 7 and passes 10 after 3 seconds.
            item.currentCDTime = item.cdTime - item.startTime;
        }
        // The cooldown stands still while the item is on, so no second switch-off can be started
        // meanwhile.
        if (item.state == SceneItem.ItemState.On) return;
        item.currentCDTime += QelFixedUpdateManager.deltaTime;
        if (item.currentCDTime <= item.cdTime) return;
        item.currentCDTime = 0;
        item.state = SceneItem.ItemState.On;
        item.castleCoreSceneItem?.ShowSceneItem();
        item.currentServant?.SetP(SERVANT_SCENEITEM_STATE, true);
        this.StartQelTask(SwitchOffLater(item));
    }

    static IEnumerator SwitchOffLater(SceneItem item)
    {
        yield return QelWaitTime.Wait(item.stayTime);
        item.castleCoreSceneItem?.HiddenSceneItem();
        item.currentServant?.SetP(SERVANT_SCENEITEM_STATE, false);
        item.state = SceneItem.ItemState.Resting;
    }

    void CreateSceneItem(SceneItem sceneItem, int id)
    {
        var fight = NFFight.current!;
        var template = SCENEITEM_TEMPLATE_PREFIX + sceneItem.type;
        // A rateX of 0.25 gives x = -9; values outside 0 to 1 land on an end of the road.
        var place = new Vector3(float.Lerp(RoadStart, RoadEnd, Math.Clamp(sceneItem.rateX, 0, 1)), RoadY(sceneItem.Road), 0);
        // On failure currentServant stays null; the timer still runs, and pairing passes over the
        // item.
        if (NFServantManager.current!.GetUnit2(template, pos: place) is not { } servant) return;
        if (!NFFight.TryInit(servant, NFAssetType.Servants, template)) return;
        servant.MyStart(
            fight.mainClientId, id, sceneItem.type == SceneItem.SpeedZone ? fight.teamR : fight.teamM, null,
            CreateUnitParam.Create(1, castleCoreData.GetVal("level", 0), -1, 1, ""));
        servant.lockHPValue = 1;
        servant.lockHP = true;
        servant.CreateOrSetP<NFCL_CustomBool, bool>(SERVANT_SCENEITEM_STATE, false);
        servant.CreateOrSetP<NFCL_CustomInt, int>(SERVANT_STATE, RoadState.SceneItem);
        AddUnitToRoad(servant, sceneItem.Road);
        sceneItem.currentServant = servant;
        sceneItem.castleCoreSceneItem = servant.Get<ICastleCoreSceneItem>();
        sceneItem.castleCoreSceneItem?.InitSceneItem();
    }

    /// <summary>The first of two is the way in, the second the way out. A last one without a partner does nothing.</summary>
    static void PairPortals(List<SceneItem> portals)
    {
        // Items without a unit drop out before the pairs are cut, so a failed portal shifts the
        // partners of those after it.
        foreach (var pair in portals.Select(static portal => portal.currentServant).OfType<NFServant>().Chunk(2))
        {
            foreach (var (index, portal) in pair.Index())
            {
                portal.SetP("出入口", index + 1);
                // 1 - index is the other one of the two.
                if (pair.Length == 2) portal.SetP("关联单位", pair[1 - index].GetInfo());
            }
        }
    }
}
