using System.Collections;

namespace Keepfall.Game;

/// <summary>Plays lines of speech one after the other, with up to three portraits, and removes itself after the last.</summary>
public sealed class SpeakBar : Component
{
    const string _playerName = "[player]";
    static readonly string[] lightings = ["allLight", "darkLeft", "darkRight", "allDark", "darkMiddle"];

    /// <param name="Left">A hero's id; 0 hides the portrait. Likewise the middle and the right one.</param>
    /// <param name="Lighting">0 all lit, 1 left dark, 2 right dark, 3 all dark, 4 middle dark.</param>
    /// <param name="WaitsForClick">If not, the next line follows after a second.</param>
    public readonly record struct Line(int Left, int Middle, int Right, string Speaker, string Text, int Lighting, bool WaitsForClick);

    public VStatusController statusController = null!;
    public Image leftRole = null!, middleRole = null!, rightRole = null!;
    public SceneObject arrow = null!;
    public Label nameLabel = null!, contentLabel = null!;

    bool _clickOnce;

    public void Load(List<Line> list)
    {
        StopRoutines();
        StartRoutine(Play(list));
    }

    public void Click() => _clickOnce = true;

    static void ShowPortrait(Image portrait, int hero)
    {
        portrait.Object.Active = hero != 0;
        if (hero != 0) portrait.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.herolist, HeroDisplayItem.LookOf(GamePara.GetRoleDefultSkinId(hero)));
    }

    IEnumerator Play(List<Line> lines)
    {
        var player = (ZUserData.instance?.userInfo).GetVal("name", "");
        var secondsPerCharacter = GamePara.gameConfig.GetVal("SpeakBarSpeed", 0f);
        foreach (var line in lines)
        {
            _clickOnce = false;
            arrow.Active = false;
            statusController.Apply(lightings.ElementAtOrDefault(line.Lighting) ?? lightings[1]);
            ShowPortrait(leftRole, line.Left);
            ShowPortrait(middleRole, line.Middle);
            ShowPortrait(rightRole, line.Right);
            nameLabel.Text = line.Speaker == _playerName ? player : line.Speaker;
            contentLabel.Text = line.Text.Replace(_playerName, player);

            var length = contentLabel.CharacterCount;
            for (var passed = 0f; passed < length * secondsPerCharacter && !(line.WaitsForClick && _clickOnce); passed += Time.Delta)
            {
                contentLabel.ShownCharacters = (int)(passed / secondsPerCharacter) + 1;
                yield return null;
            }
            contentLabel.ShownCharacters = length;
            _clickOnce = false;
            arrow.Active = line.WaitsForClick;
            if (!line.WaitsForClick) yield return new WaitSeconds(1);
            while (line.WaitsForClick && !_clickOnce) yield return null;
        }
        Object.Destroy();
    }
}
