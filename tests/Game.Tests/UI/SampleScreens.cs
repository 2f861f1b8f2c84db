namespace Keepfall.Game.Tests;

public sealed class SampleScreen : ZWidget<SampleScreen>;

public sealed class OtherScreen : ZWidget<OtherScreen>;

/// <summary>Opens beside whatever is open.</summary>
public sealed class BesideScreen : ZWidget<BesideScreen>
{
    public BesideScreen() => isMutex = false;
}

/// <summary>Has no template.</summary>
public sealed class MissingScreen : ZWidget<MissingScreen>;
