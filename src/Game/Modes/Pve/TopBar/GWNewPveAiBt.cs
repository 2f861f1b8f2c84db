namespace Keepfall.Game;

/// <summary>Hands the player's hero to the computer and back.</summary>
public sealed class GWNewPveAiBt : Component
{
    New1v1AI? _aiController;

    /// <summary>Shown while the computer plays.</summary>
    public SceneObject _setAiPS = null!;

    public FingerEffect fingerEffect = null!;

    public bool OpenAi() => _aiController.Live() is { openAi: true };

    public void ClickSetAIBt()
    {
        if (OpenAi()) Stop();
        else if (GameWidget.Hero.Live() is { } hero)
        {
            _aiController = New1v1AI.TakeOver(hero, GamePara.gameConfig.GetVal("pve_AI_level", 0));
            _setAiPS.Active = true;
        }
    }

    /// <summary>Points a finger at the button, or takes it away.</summary>
    public void PlayAnim(bool anim)
    {
        if (!anim)
        {
            fingerEffect.StopAnim();
            return;
        }
        fingerEffect.LoadContent("点击开启自动战斗", 0);
        fingerEffect.PlayAnim();
    }

    /// <summary>The player steers again.</summary>
    public void Stop()
    {
        if (!OpenAi()) return;
        _aiController!.GiveBack();
        _setAiPS.Active = false;
    }
}
