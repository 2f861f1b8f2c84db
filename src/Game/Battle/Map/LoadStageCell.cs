namespace Keepfall.Game;

/// <summary>A fixed piece of ground in a castle map. It becomes a stage unit with the cell's box as its collider.</summary>
public class LoadStageCell : Component
{
    const float GroundHp = 9999999;
    const float ColliderShrink = .8f;

    /// <summary>The template id of its stage; empty makes none.</summary>
    public string servantId = "YP_Stage100";

    public int orderLayer = 1;

    /// <summary>The group's layer isn't added to <see cref="orderLayer"/>.</summary>
    public bool staticOrder;

    public bool isNotDestory;

    /// <summary>The collider keeps the cell's full size.</summary>
    public bool noChangeColliderSize;

    /// <summary>Replaces the stage's own centre.</summary>
    public Transform? heart;

    /// <summary>The resulting drawing order.</summary>
    [RunTime] public int order;

    /// <summary>Whether it has the shapes to become a unit.</summary>
    public virtual bool HasShape => Get<BoxShape>() is not null;

    public virtual void MyStart(int orderLayer)
    {
        order = this.orderLayer + (staticOrder ? 0 : orderLayer);
        Get<SpriteVisual>()?.Order = order;
    }

    /// <summary>Turns the cell into a stage of the team.</summary>
    public void FightStart(Transform parent, int roleLv, NFTeam team, LoadMap loadMap)
    {
        if (servantId.Length == 0 || !HasShape) return;
        var row = GamePara.GetNFConfig(NFAssetType.Stages, servantId)!;
        var stage = NFStageManager.current!.GetUnit2(servantId, "", parent, Transform.Position, rotation: Transform.Rotation);
        if (stage is null) return;
        stage.Init(row);
        stage.Object.Name = Name;
        Object.SetParent(stage.Object, keepWorld: true);

        if (stage.canStand) team.upStages.Add(stage);
        if (loadMap.downCell == this)
        {
            team.down = stage;
            stage.info["hp"] = GroundHp;
        }
        if (loadMap.downCells.Contains(this)) team.downs.Add(stage);
        stage.MyStart(NFFight.current!.mainClientId, NFMap.current!.GetStageID(), team, null, CreateUnitParam.Create(1, roleLv, -1, 1, ""));
        if (team.down == stage) stage.hp = stage.maxHp = GroundHp;

        if (heart is not null) stage.heart = heart;
        if (stage.tags?.HasTag(NFMap.BaseTag) != true) stage.SetEffect(loadMap.effects);
        stage.SetSound(loadMap.sounds);
        if (!stage.cantDestroy)
        {
            stage.cantDestroy = isNotDestory;
            stage.SetDestroyType();
        }
        stage.Get<AddColorControl>()?.InitDatas();

        // Stop the collider while it still lists the shapes it has registered; the next call replaces them.
        stage.nfCollider.MyStop();
        SetFightCollider(stage, loadMap);
        stage.nfCollider.MyStart(stage);
    }

    public virtual void SetFightCollider(NFStage stage, LoadMap loadMap)
    {
        var source = Get<BoxShape>()!;
        var target = (BoxShape)stage.nfCollider.colls[0];
        target.Offset = source.Offset * Transform.LocalScale.XY();
        target.Size = source.Bounds.Size * (noChangeColliderSize || loadMap.downCells.Contains(this) ? 1 : ColliderShrink);
        source.DestroyNow();
        if (stage.canStand || loadMap.downCell == this) stage.standColls.Add(target);
    }
}
