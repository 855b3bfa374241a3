namespace Tidehold.Game.Ui.Settings;

// The values are stored, and are the places of the options' buttons.

public enum TideholdOverallQuality { Low, Medium, High }

public enum HDDisplayQuality { Low, Medium, High }

public enum DisplayQuality { Low, Medium, High, VeryHigh }

public enum RotateCameraModeBtn { Close, Joystick, Slide }

public enum TargetingPriorityModeBtn { LowerHPPercent, LowerHP, Nearest }

public enum InGameShopBtnLocationModeBtn { LeftSide, RightSide }

public enum CameraDistanceModeBtn { Close, Normal, Far }
