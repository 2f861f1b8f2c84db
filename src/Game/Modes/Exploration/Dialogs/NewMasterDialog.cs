using System.Collections;

namespace Keepfall.Game;

/// <summary>Presents the special monster of a level before its fight begins.</summary>
public sealed class NewMasterDialog : DialogBase<NewMasterDialog>
{
    /// <summary>Canvas units.</summary>
    const float Height = 280;

    public Button maskBut = null!;
    public Label description = null!;

    /// <summary>Stands in the ring.</summary>
    public Skeleton icon = null!;

    Action? _overAction;

    /// <param name="overAction">Runs when the player has seen it, or at once if the level has none.</param>
    public static void OpenNewMasterDialog(int levelId, Action overAction)
    {
        var master = GamePara.pve_guanka_conf.GetValueOrDefault(levelId).GetVal("special_moster", 0);
        var wave = NewPveManager.currentData?.monsterDatas.Find(wave => wave.ID == master);
        if (wave is not null && Next() is { } dialog) dialog.Load(GamePara.pveMonster[master], wave.skin, overAction);
        else overAction();
    }

    protected override void OnWake() => maskBut.AddListener(() =>
    {
        Close();
        _overAction?.Invoke();
        _overAction = null;
    }, UISoundType.点击按钮);

    void Load(Hashtable monster, string skin, Action overAction)
    {
        Load();
        _overAction = overAction;
        description.Text = monster.GetVal("text", "");
        var model = TSEntityPool.TemplateOf(monster.GetVal("prefabid", "") + skin, EntityType.Monster)!.Prototype;
        var look = model.FindBelow<Skeleton>(inactiveToo: true)!;
        (icon.Rig, icon.SkinName) = (look.Rig, look.SkinName);
        icon.Play(0, "Standby", loop: true);
        // The model's titles float above its head; both are in units of the fight.
        Prop.Zoom.Set(icon.Transform, Height * look.Transform.LocalScale.Y / model.Child("titles")!.Transform.LocalPosition.Y);
    }
}
