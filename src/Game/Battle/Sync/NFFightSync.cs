namespace Keepfall.Game;

/// <summary>Carries the events of a fight between the two clients.</summary>
public sealed class NFFightSync : QelSingleton<NFFightSync>
{
    /// <summary>The frames that both clients have begun.</summary>
    public float startCountdown;

    /// <summary>Ends the fight's exchange of events. Its trees leave nothing behind.</summary>
    public void MyStop()
    {
        startCountdown = 0;
        NFAction.CurrentNFAction = null;
        NFExpressionItem.ClearDic();
        NFLogicalExpreItem.ClearDic();
    }
}
