using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The monsters of a level, walking on the spot before its land.</summary>
public sealed class EnemyPreview : Component
{
    /// <summary>Canvas units for one of the table's places, and for one world unit of a monster.</summary>
    const float Step = 11.7f, UnitSize = 46;

    const float Tallest = 110;

    /// <summary>The table's height of the front row, and how near the edge a monster may stand.</summary>
    const float FrontRow = -7, Margin = 52;

    /// <summary>The first of these that a monster has.</summary>
    static readonly string[] moves = ["Forward", "Standby", "float"];

    /// <summary>Road walkers face left when they are turned.</summary>
    static readonly Vector3 toTheLeft = new(-1, 1, 1);

    public Image ground = null!;
    public SceneObject holder = null!;

    /// <param name="enemyInfo">Entries "servant,x,y,z" separated by "|".</param>
    /// <param name="land">The scenery of the level.</param>
    public void Load(string enemyInfo, string land)
    {
        ground.Sprite = Assets.Load<Sprite>("fightmap", land, "road-lower", canNull: true);
        holder.ClearChildren();
        var entries = enemyInfo.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static entry => entry.Split(','))
            .Select(static fields => (Id: fields[0], Place: new Vector3(Number(fields[1]), Number(fields[2]), Number(fields[3])))).ToList();
        if (entries.Count == 0) return;
        // Many of them are drawn smaller.
        var room = holder.Rect.Size.X / 2 - Margin;
        var fit = MathF.Min(1, room / MathF.Max(1, entries.Max(static entry => MathF.Abs(entry.Place.X)) * Step));
        foreach (var (id, place) in entries.OrderByDescending(static entry => entry.Place.Z))
        {
            if (Draw(id, holder) is not { } monster) continue;
            monster.Transform.LocalPosition = new Vector3(place.X, place.Y - FrontRow, 0) * Step * fit;
            monster.Transform.LocalScale *= MathF.Max(fit, .6f);
        }

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <summary>Only the looks of the unit, standing on the origin. Giants are drawn smaller.</summary>
    public static SceneObject? Draw(string id, SceneObject holder)
    {
        if (NFModelManager.GetModel(GamePara.GetNFConfig(NFAssetType.Servants, id).GetVal("model", id)!)?.Prototype is not { } template) return null;
        var made = new SceneObject(id, new UiRect(), holder);
        if (template.Child("model") is { } model)
        {
            var copy = model.Copy(made);
            copy.Transform.LocalPosition = default;
            // Their orders in a fight would put some of them behind the panel.
            foreach (var visual in copy.FindAllBelow<Visual>(inactiveToo: true)) visual.Order = 0;
            copy.FindBelow<ChangeCastleChallageEnemyModelAnimController>()?.ChangeAnimatorController();
        }
        else if (template.FindBelow<Skeleton>(inactiveToo: true) is { } body)
        {
            var walker = new SceneObject("body", made);
            walker.Transform.LocalScale = body.Transform.LocalScale;
            var skeleton = walker.Add(new Skeleton { Rig = body.Rig, SkinName = body.SkinName });
            walker.Add<SkeletonVisual>();
            skeleton.Play(0, Array.Find(moves, name => skeleton.FindAnimation(name) is not null) ?? "", loop: true);
        }
        made.SetLayer(holder.Layer);
        made.Transform.LocalScale = toTheLeft * MathF.Min(UnitSize, Tallest / (template.Get<BoxShape>()?.Size.Y ?? 1));
        return made;
    }
}
