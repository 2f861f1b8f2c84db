using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Stops time for all but the caster while its area lives. This file dims the fight and fills up the finishing lines; the others freeze the
/// units and take the player's strokes.
/// </summary>
[Needs("划线数", "划线长度", "每帧速率变化")]
public sealed partial class NFActionMount_33001Range : UnitScript<NFRangeItem>
{
    /// <summary>The length of a random finishing line, in line scales.</summary>
    public const float BASE_LINE_LENGTH = 12;

    const string Lines = "终结攻击集合";
    const float DimAlpha = .5f, DimTime = .5f, CasterDepth = 5;

    /// <summary>The caster's base order, above that of the mask.</summary>
    const int CasterLayer = 3000;

    /// <summary>The size and the order of a mask that the template doesn't have.</summary>
    const int MaskSize = 48, MaskLayer = 1000;

    /// <summary>One black pixel.</summary>
    static readonly Texture maskTexture = new PixelTexture("black", 1, 1, [0, 0, 0, 255]);
    static readonly Sprite maskSprite = PictureFile.Whole(maskTexture);

    /// <summary>A black picture that covers the view. Without one it is made.</summary>
    [AllowNull] public SpriteVisual maskPlan;

    int lineCount;
    float lineScale;

    protected override void Wake()
    {
        if (maskPlan is not null) return;
        maskPlan = new SceneObject("33001RangeMask", Object).Add(new SpriteVisual { Sprite = maskSprite, Order = MaskLayer });
        maskPlan.Transform.LocalScale = new(MaskSize);
    }

    protected override void Begin()
    {
        lineCount = Need<int>("划线数");
        lineScale = Need<float>("划线长度");
        maskPlan.Color = maskPlan.Color.WithAlpha(0);
        if (NFFight.current is not { } fight || unit.team is not { } side) return;
        SetInitUnit(fight, side);
        Life.Run(fight, MainCheckTask(fight));
        if (unit.createrRole?.unit.Live() is not NFRole creatorRole) return;
        Spotlight(creatorRole, mainLeft: fight.clientId == fight.mainClientId ? side.type != TeamType.Right : side.type == TeamType.Left);
        // This client also owns computer heroes, whose lines the player must not draw.
        if (Decides && NFController.current is { } controller && controller.role == creatorRole) CheckLineTask(controller, creatorRole);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "DesEvent" || unit.team is not { } side) return;
        var points = Need<List<Vector3>>(tree, Lines, noSec: true) ?? [];
        var centre = side.FirstOtherRole?.heart!.Position ?? side.rolePos?.Position ?? default;
        var ahead = side.Forward ?? Vector3.UnitX;
        while (points.Count < 2 * lineCount)
        {
            var half = ahead.Rotate(ahead.X * Rng.Range(0, 360), Vector3.UnitZ) * (BASE_LINE_LENGTH / 2 * lineScale);
            points.Add(centre + half);
            points.Add(centre - half);
        }
        tree.SetP(Lines, points);
    }

    void Spotlight(NFRole caster, bool mainLeft)
    {
        var layers = caster.Get<NFSpriteLayerControl>();
        var usualLayer = layers?.baseLayer ?? 0;
        While(caster, () => Place(mainLeft ? -CasterDepth : CasterDepth, CasterLayer), () => Place(0, usualLayer));
        var dimming = maskPlan.Tween(Prop.Alpha, DimAlpha, DimTime);
        Life.OnEnd(() => dimming.Stop());

        void Place(float depth, int layer)
        {
            // When the scene is unloaded, the caster's children are destroyed before his life ends.
            if (!caster.heart.IsLive()) return;
            caster.Transform.SetPosZ(depth);
            layers?.baseLayer = layer;
            layers?.UpdateLayer(useDis: false);
        }
    }
}
