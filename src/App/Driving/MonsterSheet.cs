/*
 * Makes one picture of a monster's animations: copies stand in a grid in the scene's fight, each
 * frozen halfway through a different animation of the skin, and the host saves the screen.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Puts a copy of a monster on the field for each of its animations.</summary>
static class MonsterSheet
{
    const int Columns = 6;
    const float Width = 5.8f, Height = 6;
    static readonly Vector2 first = new(-14.5f, 1.5f);

    public static void Save(GameHost game, MonsterScene scene, string file)
    {
        var template = TSEntityPool.TemplateOf(scene.Template, EntityType.Monster)!;
        var rig = template.Prototype.FindBelow<Skeleton>(inactiveToo: true)!;
        List<SceneObject> copies = [];
        scene.Fight.map!.Object.Active = false;
        GameWidget.instance?.Object.Active = false;
        foreach (var (index, animation) in rig.Rig!.FindSkin(rig.SkinName)!.Animations.Index())
        {
            var copy = template.Create(scene.Fight.Object);
            // Rows fill from the left and go downwards: index 7 is column 1 of row 1, at (-8.7,
            // -4.5).
            copy.Transform.Position = (first + new Vector2(index % Columns * Width, -(index / Columns) * Height)).WithZ();
            copies.Add(copy);
            var playing = copy.FindBelow<Skeleton>()!.Play(0, animation.Key)!;
            // With no blending and no speed, the frames run before the picture can't move the pose
            // away from half the duration.
            playing.Mix = 0;
            playing.Speed = 0;
            playing.Time = animation.Value.Duration / 2;
        }
        World.RunFrame(HeadlessFight.Frame);
        // Kept to restore the size after the picture, which gets four times the pixels.
        var (width, height) = (Screen.Width, Screen.Height);
        Screen.Resize(width * 2, height * 2);
        World.RunFrame(HeadlessFight.Frame);
        game.SavePicture(file);
        Screen.Resize(width, height);
        foreach (var copy in copies) copy.DestroyNow();
    }
}
