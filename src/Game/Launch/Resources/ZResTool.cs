namespace Keepfall.Game;

/// <summary>Makes things from the game's content by what they are for.</summary>
public static partial class ZResTool
{
    static readonly HashSet<string> fightWidgets =
        ["CastleShowWidget", "GameWidget", "PVEResult", "FightResult", "TutorialLevelWidget", "CastleCoreWidget", "NewPVEResult"];

    /// <summary>A new full screen; null while there is no such screen in the game.</summary>
    public static SceneObject? GetWidget(string name, SceneObject? parent = null) =>
        ZUITool.FindTemplate("ui", fightWidgets.Contains(name) ? "fight" : "zwidget", name) is { } template ? GetWidget(template.Prototype, parent) : null;

    /// <summary>The same from a template that the caller has.</summary>
    public static SceneObject GetWidget(SceneObject template, SceneObject? parent = null)
    {
        // The match screen also covers the dialogs.
        var canvas = template.Name is "MatchLoadingWgt" or "MatchLoadingWgt_X" ? ZUITool.instance!.SCanvas : ZUITool.instance!.ACanvas;
        var screen = template.Copy(parent ?? canvas.Object);
        screen.Active = true;
        return screen;
    }
}
