/*
 * Shows one pedestal as a tile of PedestalSkinDialog. Load fills it from a PedestalSkinInfo and
 * passes clicks to the dialog's two callbacks; the dialog itself switches pedestal_Use_BG whenever
 * it redraws a page.
 */
namespace Keepfall.Game;

/// <summary>A pedestal to choose, or the way to get it.</summary>
public sealed class PedestalSkinItem : Component
{
    const int NoWayToGet = 864;

    public CastlePicture picture = null!;
    public Button swicth_Pedestal_But = null!, skip_Get_But = null!;
    public Label nameText = null!, skip_Get_But_Text = null!, NotGetSkipText = null!;
    public SceneObject pedestal_Use_BG = null!, skip_Lock_Group = null!;

    public int ID { get; private set; }

    public void Load(PedestalSkinInfo skin, int castleLevel, Action<int> choose, Action<string> jump)
    {
        ID = skin.ID;
        Object.Name = $"pedestal{ID}";
        picture.Show([], castleLevel, ID);
        nameText.Text = GamePara.GetToolName(ID);
        skip_Lock_Group.Active = !skin.IsUnlock;
        skip_Get_But.Object.Active = skin.SkipPath.Length > 0;
        skip_Get_But_Text.Text = skin.SkipHint;
        NotGetSkipText.Text = skin.SkipPath.Length > 0 ? "" : skin.NotGetHint;
        skip_Get_But.AddListener(() => jump(skin.SkipPath));
        swicth_Pedestal_But.AddListener(() =>
        {
            if (ZUITool.instance is not { } ui || ui.CheckMatchStateTips()) return;
            // Ownership is looked up again at the click, so a skin gained since Load can be
            // chosen. A locked skin with a jump path does nothing here, as skip_Get_But offers the
            // way.
            if (skin.IsUnlock) choose(ID);
            else if (skin.SkipPath.Length == 0) ui.ShowMessage(Language.Get(NoWayToGet));
        });
    }
}
