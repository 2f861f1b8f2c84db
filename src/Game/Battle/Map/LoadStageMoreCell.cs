namespace Keepfall.Game;

/// <summary>A stage cell of several shapes and sprites. Its shapes replace the stage's own.</summary>
public sealed class LoadStageMoreCell : LoadStageCell
{
    public List<Shape> standColls = [];

    public override bool HasShape => true;

    public override void MyStart(int orderLayer)
    {
        base.MyStart(orderLayer);
        foreach (var sprite in Object.FindAllBelow<SpriteVisual>()) sprite.Order += order;
    }

    public override void SetFightCollider(NFStage stage, LoadMap loadMap)
    {
        stage.standColls.AddRange(standColls);
        var shapes = stage.nfCollider.colls;
        foreach (var shape in shapes) shape.DestroyNow();
        shapes.Clear();
        shapes.AddRange(standColls.Distinct());
    }
}
